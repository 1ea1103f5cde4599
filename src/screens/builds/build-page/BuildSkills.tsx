import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { oneStop } from "../../../controls/one-stop";
import { buildSkillsByKind } from "../build-skills";
import { topShareWords } from "../build-words";
import { SkillTile } from "../kit/SkillTile";
import { SectionHeading } from "../SectionHeading";

interface BuildSkillsProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

const KINDS = ["Active", "Stigma", "Passive"] as const;

export function BuildSkills({ build, owner }: BuildSkillsProps) {
  const ofKind = buildSkillsByKind(build, owner);
  const groups = KINDS.map(kind => ({ kind, skills: ofKind[kind] })).filter(
    ({ skills }) => skills.length > 0,
  );
  return (
    <section>
      <SectionHeading
        title="Skills"
        aside={
          build.origin === "top"
            ? "Each at its average level among the top players"
            : "The number: its level in this build · the diamonds: its specialisations"
        }
      />
      {groups.length === 0 && <p className="bl-missing">This build names no skills</p>}
      {groups.length > 0 && (
        <div className="card bl-skills" data-of="build" ref={oneStop}>
          {groups.map(({ kind, skills }) => (
            <div
              key={kind}
              className="bl-skill-group"
              data-kind={kind}
              style={{ "--count": skills.length }}
            >
              <h3 className="heading-s">
                {kind} <span className="count">{skills.length}</span>
              </h3>
              <div className="bl-skill-tiles">
                {skills.map(({ skill, set }) => (
                  <SkillTile
                    key={skill.id}
                    skill={skill}
                    badge={set?.level}
                    taken={set}
                    lines={[topShareWords(build, skill.id, owner.name)]}
                    data-stop
                  />
                ))}
              </div>
            </div>
          ))}
        </div>
      )}
    </section>
  );
}
