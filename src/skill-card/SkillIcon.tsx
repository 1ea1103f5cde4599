import { classColourVar, classOfSkill } from "../../shared/catalog/classes";
import { baseSkillId, skillEntry, skillIcon } from "../../shared/catalog/skills";
import { usePicture } from "../use-picture";
import "./SkillIcon.css";

interface SkillIconProps {
  readonly id: number;
  /** What the meter calls it; helps with skills that no table lists. */
  readonly name?: string | null;
  /** In pixels. */
  readonly size: number;
  /** Announces the picture; without it, a name stands beside it. */
  readonly title?: string;
}

/** A skill's picture. Until it loads, and when there is none, the skill's initials in its class's colour. */
export function SkillIcon({ id, name = null, size, title }: SkillIconProps) {
  const entry = skillEntry(id) ?? skillEntry(baseSkillId(id));
  const picture = usePicture(skillIcon(id, name));
  const colour = classColourVar(entry?.class ?? classOfSkill(id)?.name);
  return (
    <span
      className="picture skill-icon"
      style={{
        width: size,
        height: size,
        fontSize: Math.round(size * 0.4),
        "--tone": colour ? `var(${colour})` : undefined,
      }}
      {...(title ? { role: "img", "aria-label": title, title } : { "aria-hidden": true })}
    >
      {initialsOf(entry?.name ?? name ?? "")}
      {picture && <img {...picture} alt="" draggable={false} />}
    </span>
  );
}

/** "LR" for "Light of Regeneration", "Bl" for "Blaze". */
function initialsOf(name: string): string {
  const words = name.split(/[\s:-]+/).filter(word => /^\p{Lu}/u.test(word));
  if (words.length < 2) return (words[0] ?? "?").slice(0, 2);
  return words
    .slice(0, 2)
    .map(word => word[0])
    .join("");
}
