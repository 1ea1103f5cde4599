import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { priorityRows } from "../build-skills";
import { SectionHeading } from "../SectionHeading";
import { DerivedFoot } from "./DerivedFoot";
import { MissingLine } from "./MissingLine";
import { SkillOrder } from "./SkillOrder";

interface BuildPriorityProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

/** What to raise and slot first. */
export function BuildPriority({ build, owner }: BuildPriorityProps) {
  const rows = priorityRows(build, owner);
  return (
    <section>
      <SectionHeading title="Skill priority" aside={rows.length > 0 ? "First to last" : null} />
      {rows.length === 0 ? (
        <MissingLine build={build} words="This build gives no order" />
      ) : (
        <div className="card bl-priority">
          {rows.map(({ id, label, skills }) => (
            <SkillOrder
              key={id}
              label={label}
              steps={skills.map(({ skill, set }, place) => ({
                skill,
                taken: set,
                lines: [`${label} priority: ${place + 1} of ${skills.length}`],
              }))}
            />
          ))}
          <DerivedFoot build={build} title={build.derived?.sections.priority?.foot} of="priority" />
        </div>
      )}
    </section>
  );
}
