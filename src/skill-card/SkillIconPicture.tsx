import { classColourVar } from "../../shared/catalog/classes";
import { usePicture } from "../use-picture";
import "./SkillIcon.css";

interface SkillIconPictureProps {
  /** The picture's address, ready for an `img`. */
  readonly src: string | null;
  readonly name: string;
  /** Display name of the class whose skill it is. */
  readonly cls: string | null | undefined;
  /** In pixels. */
  readonly size: number;
  /** Announces the picture; without it, a name stands beside it. */
  readonly title?: string;
}

/** A skill's picture, for whoever knows the skill. `SkillIcon` finds one by its id, and loads the skill tables. */
export function SkillIconPicture({ src, name, cls, size, title }: SkillIconPictureProps) {
  const picture = usePicture(src);
  const colour = classColourVar(cls);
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
      {initialsOf(name)}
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
