/*
 * Draws a labelled, ordered row of skill tiles with a chevron between neighbours. The caller fixes
 * the order and the words; nothing is sorted or filtered here.
 */
import "./SkillOrder.css";
import type { BuildSkill } from "../../../../shared/builds/build";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { Icon } from "../../../controls/Icon";
import { oneStop } from "../../../controls/one-stop";
import { SkillTile } from "../kit/SkillTile";

export interface OrderStep {
  /**
   * Its id is the React key of the list item, so a skill may stand only once among the steps.
   */
  readonly skill: ClassSkillRecord;
  /**
   * Null when the build has no entry for the skill; the tile is drawn all the same.
   */
  readonly taken: BuildSkill | null;
  readonly lines: readonly string[];
  /** Stands behind the skill. */
  readonly words?: string;
}

interface SkillOrderProps {
  readonly label: string;
  readonly steps: readonly OrderStep[];
}

/** Skills in their order, the first one first. */
export function SkillOrder({ label, steps }: SkillOrderProps) {
  return (
    <div className="bl-order" ref={oneStop}>
      <h3 className="heading-s">{label}</h3>
      <ol>
        {steps.map(({ skill, taken, lines, words }, place) => (
          <li key={skill.id}>
            {place > 0 && <Icon name="chevron" />}
            <SkillTile skill={skill} taken={taken} lines={lines} isBare size={28} data-stop />
            {words && <em>{words}</em>}
          </li>
        ))}
      </ol>
    </div>
  );
}
