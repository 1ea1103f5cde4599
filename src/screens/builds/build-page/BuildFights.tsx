import "./BuildFights.css";
import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { SkillTile } from "../kit/SkillTile";
import { SectionHeading } from "../SectionHeading";

interface BuildFightsProps {
  readonly build: Pick<BuildView, "derived">;
  readonly owner: Pick<ClassRecord, "skills">;
}

/** What recorded party fights say of single skills. */
export function BuildFights({ build: { derived }, owner }: BuildFightsProps) {
  if (!derived || derived.fights.length === 0) return null;
  return (
    <section>
      <SectionHeading
        title="From recorded fights"
        aside="Party runs as one of the party recorded them · nobody named"
      />
      <ul className="card bl-fights">
        {derived.fights.map(({ line, you, others, reading }) => {
          const skill = owner.skills.find(({ name }) => name === line);
          return (
            <li key={line}>
              {skill ? (
                <SkillTile skill={skill} isBare size={36} tabIndex={0} />
              ) : (
                <span className="bl-no-skill" />
              )}
              <div>
                <b>{line}</b>
                <span>
                  <em>Recorder</em> {you.join(" · ")}
                </span>
                <span>
                  <em>Others</em> {others.join(" · ")}
                </span>
                <p>{reading}</p>
              </div>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
