/*
 * Puts together what a hover card says of a skill: a head with its icon, category and how it is
 * learnt, then lines about the build, then further facts looked up by its id. With `taken` null
 * the build's own lines are left out and no level is passed on.
 */
import "./BuildSkillCard.css";
import type { BuildSkill } from "../../../shared/builds/build";
import { categoryWord, learntWords, specsOf, specWords } from "../../../shared/builds/skill-words";
import type { ClassSkillRecord } from "../../../shared/catalog/class-records";
import { CardHead } from "../../controls/CardHead";
import { LaterSkillFacts } from "../../skill-card/LaterSkillFacts";
import { SkillIcon } from "../../skill-card/SkillIcon";

interface BuildSkillCardProps {
  readonly skill: ClassSkillRecord;
  /** How the build takes it, if it does. */
  readonly taken: BuildSkill | null;
  /** What else the place it stands in tells. */
  readonly lines?: readonly (string | null)[];
}

/** The hover card of a skill in a build. */
export function BuildSkillCard({ skill, taken, lines = [] }: BuildSkillCardProps) {
  const specs = specsOf(taken?.specs ?? 0);
  // What doesn't hold gives null or false here, and the filter drops both along with the caller's
  // nulls. Each line is also its React key below, so no two should be the same.
  const about = [
    taken && `Level ${taken.level} in this build`,
    specs > 0 && specWords(specs),
    ...lines,
  ].filter(line => typeof line === "string");
  return (
    <>
      <CardHead
        pic={<SkillIcon id={skill.id} size={48} />}
        name={skill.name}
        about={`${categoryWord(skill.category)} · ${learntWords(skill)}`}
      />
      {about.length > 0 && (
        <div className="build-skill-lines">
          {about.map(line => (
            <p key={line}>{line}</p>
          ))}
        </div>
      )}
      <LaterSkillFacts id={skill.id} level={taken?.level} isSourceTold />
    </>
  );
}
