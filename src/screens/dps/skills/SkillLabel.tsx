import { skillRowName } from "../../../../shared/catalog/skills";
import type { SkillRow } from "../../../../shared/meter/types";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import "./SkillLabel.css";

interface SkillLabelProps {
  readonly row: Pick<SkillRow, "skill" | "name">;
  /** A word about it. */
  readonly tag?: string | false;
}

export function SkillLabel({ row, tag }: SkillLabelProps) {
  return (
    <span className="mt-skill-label">
      <SkillIcon id={row.skill} name={row.name} size={24} />
      <span>
        {skillRowName(row)} {tag && <span className="tag">{tag}</span>}
      </span>
    </span>
  );
}
