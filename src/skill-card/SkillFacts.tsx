import { IS_SAMPLE_DATA, SAMPLE_DATA_WORDS } from "../../shared/catalog/origin";
import { classSkillCategory, classSkillName, skillFactsOf } from "../../shared/catalog/skill-card";
import { skillFactsFor } from "../../shared/catalog/skill-facts";
import { skillNumbersFor } from "../../shared/catalog/skill-numbers";
import "./SkillFacts.css";

interface SkillFactsProps {
  /** A class skill's own id; `skillFamilyId` finds it for a variant. */
  readonly id: number;
  /** The skill level to show the damage of. */
  readonly level?: number | null;
  /** The page says by itself whose data it shows. */
  readonly isSourceTold?: boolean;
}

/** What a class skill does and costs, as a part of a card. Draws nothing for other skills. */
export function SkillFacts({ id, level = null, isSourceTold }: SkillFactsProps) {
  const { does, conditions, marks, rows, gates } = skillFactsOf(
    skillFactsFor(id),
    skillNumbersFor(id),
    classSkillCategory(id) === "Passive",
    classSkillName,
    level,
  );
  if (!does && rows.length === 0) return null;
  return (
    <div className="skill-facts">
      {does && (
        <div>
          <h4>What it does</h4>
          <p>{does}</p>
        </div>
      )}
      {conditions.length + marks.length > 0 && (
        <ul className="skill-facts-chips">
          {conditions.map(condition => (
            <li key={condition} className="tag" data-condition="true">
              {condition}
            </li>
          ))}
          {marks.map(mark => (
            <li key={mark} className="tag">
              {mark}
            </li>
          ))}
        </ul>
      )}
      {rows.length > 0 && (
        <dl className="facts">
          {rows.map(({ label, value }) => [
            <dt key={label}>{label}</dt>,
            <dd key={`${label} value`}>{value}</dd>,
          ])}
        </dl>
      )}
      {gates && <p className="hv-note">{gates}</p>}
      {IS_SAMPLE_DATA && !isSourceTold && <p className="hv-note">{SAMPLE_DATA_WORDS}</p>}
    </div>
  );
}
