import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { skillsByKind } from "../build-skills";
import { useTabStop } from "../hotbar/use-tab-stop";
import { SkillTile } from "../kit/SkillTile";

/** Every skill of the class, in the order in which they are learnt. */
export function ClassSkills({ owner }: { readonly owner: ClassRecord }) {
  const groups = skillsByKind(owner);
  const { group, stop } = useTabStop(
    groups.flatMap(({ skills }) => skills.map(({ id }) => String(id))),
  );
  return (
    <div className="card bl-skills" {...group}>
      {groups.map(({ kind, label, skills }) => (
        <div key={kind} className="bl-skill-group">
          <h3 className="heading-s">
            {label} <span className="count">{skills.length}</span>
          </h3>
          <div className="bl-skill-tiles">
            {skills.map(skill => (
              <SkillTile
                key={skill.id}
                skill={skill}
                badge={skill.needLevel}
                {...stop(String(skill.id))}
              />
            ))}
          </div>
        </div>
      ))}
    </div>
  );
}
