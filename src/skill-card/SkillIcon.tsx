import { classOfSkill } from "../../shared/catalog/classes";
import { baseSkillId, skillEntry, skillIcon } from "../../shared/catalog/skills";
import { SkillIconPicture } from "./SkillIconPicture";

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
export function SkillIcon({ id, name = null, ...rest }: SkillIconProps) {
  const entry = skillEntry(id) ?? skillEntry(baseSkillId(id));
  return (
    <SkillIconPicture
      src={skillIcon(id, name)}
      name={entry?.name ?? name ?? ""}
      cls={entry?.class ?? classOfSkill(id)?.name}
      {...rest}
    />
  );
}
