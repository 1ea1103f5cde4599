import type { BuildSkill } from "../../../../shared/builds/build";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { BuildSkillCard } from "../BuildSkillCard";

interface SkillPictureProps {
  readonly skill: ClassSkillRecord;
  readonly taken: BuildSkill | null;
  /** In pixels. */
  readonly size: number;
}

/** A skill's picture with its card, for the keyboard too. */
export function SkillPicture({ skill, taken, size }: SkillPictureProps) {
  return (
    <HoverCard
      tabIndex={0}
      role="img"
      aria-label={skill.name}
      card={() => <BuildSkillCard skill={skill} taken={taken} />}
    >
      <SkillIcon id={skill.id} size={size} />
    </HoverCard>
  );
}
