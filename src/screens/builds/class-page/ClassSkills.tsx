/*
 * Shows a class's skills as tiles grouped by kind, with a count beside each heading and the level
 * at which a skill is learnt as its badge.
 */
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { oneStop } from "../../../controls/one-stop";
import { skillsByKind } from "../build-skills";
import { SkillTile } from "../kit/SkillTile";

/** Every skill of the class, in the order in which they are learnt. */
export function ClassSkills({ owner }: { readonly owner: ClassRecord }) {
  // Kinds without skills are already left out, so no heading stands over an empty row. Skills
  // without a level come last in their group.
  const groups = skillsByKind(owner);
  return (
    <div className="card bl-skills" ref={oneStop}>
      {groups.map(({ kind, label, skills }) => (
        <div key={kind} className="bl-skill-group">
          <h3 className="heading-s">
            {label} <span className="count">{skills.length}</span>
          </h3>
          <div className="bl-skill-tiles">
            {skills.map(skill => (
              <SkillTile key={skill.id} skill={skill} badge={skill.needLevel} data-stop />
            ))}
          </div>
        </div>
      ))}
    </div>
  );
}
