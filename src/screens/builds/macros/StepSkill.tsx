import type { BuildSkill } from "../../../../shared/builds/build";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { BuildSkillCard } from "../BuildSkillCard";

interface StepSkillProps {
  /** Null for a key without a skill of the class. */
  readonly skill: ClassSkillRecord | null;
  readonly taken: ReadonlyMap<number, BuildSkill>;
  readonly lines: readonly (string | null)[];
  /** In pixels. */
  readonly size: number;
}

/** The picture of the skill that a macro's step shows. */
export function StepSkill({ skill, taken, lines, size }: StepSkillProps) {
  if (!skill) return <span className="macro-no-skill" style={{ width: size, height: size }} />;
  return (
    <HoverCard
      tabIndex={0}
      role="img"
      aria-label={skill.name}
      card={() => (
        <BuildSkillCard skill={skill} taken={taken.get(skill.id) ?? null} lines={lines} />
      )}
    >
      <SkillIcon id={skill.id} size={size} />
    </HoverCard>
  );
}
