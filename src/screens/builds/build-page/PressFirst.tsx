/*
 * Turns the build's derived "press first" line into a row of skill tiles, its values parsed into a
 * skill name and a multiplier, matched by name against the class's skills and handed to
 * SkillOrder. Without such a line nothing is drawn.
 */
import type { BuildView } from "../../../../shared/builds/build-view";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { buildSkillMap } from "../build-skills";
import { DerivedFoot } from "./DerivedFoot";
import { SkillOrder } from "./SkillOrder";

interface PressFirstProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

/** The skills whose casts hit hardest, next to the class's filler. */
export function PressFirst({ build, owner }: PressFirstProps) {
  const line = build.derived?.lines.find(({ section }) => section === "press first");
  if (!line) return null;
  const filler = line.what.replace(/^Damage per cast against /, "");
  const taken = buildSkillMap(build);
  const steps = line.value.flatMap(value => {
    // "Fire Bolt 2 1.5 ×" gives the name "Fire Bolt 2" and the times "1.5". A value of another
    // shape leaves both undefined, matches no skill and is dropped below.
    const [, name, times] = /^(.+) ([\d.,]+) ×$/.exec(value) ?? [];
    const skill = owner.skills.find(skill => skill.name === name);
    if (!skill) return [];
    return [
      {
        skill,
        taken: taken.get(skill.id) ?? null,
        lines: [`${times} × the damage of a ${filler} a cast`, line.words],
        words: `${times} ×`,
      },
    ];
  });
  return (
    <div className="card bl-priority">
      <SkillOrder label="Press first" steps={steps} />
      <DerivedFoot build={build} title="From recorded party fights, per cast" of="press first" />
    </div>
  );
}
