import { LIMITS } from "../../../../shared/builds/limits";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { useClosing } from "../../../controls/use-closing";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import type { HotbarPlace } from "../hotbar/edit-state";
import { keyWords, rowWords } from "../hotbar/keys";

interface PickedCellProps {
  readonly skill: ClassSkillRecord;
  readonly place: HotbarPlace;
  readonly condition: string | null;
  readonly onCondition: (text: string) => void;
  readonly onTakeOff: () => void;
  readonly onDone: () => void;
}

/** What can be done with the skill that is chosen on the bar. */
export function PickedCell(props: PickedCellProps) {
  const { skill, place, condition, onCondition, onTakeOff, onDone } = props;
  useClosing(onDone);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="be-cell" role="group" aria-label={`${skill.name} on ${keyWords(place.key)}`}>
      <div className="be-cell-head">
        <SkillIcon id={skill.id} size={32} />
        <div>
          <b>{skill.name}</b>
          <small>
            {keyWords(place.key)} · {rowWords(place.row)}
          </small>
        </div>
      </div>
      <label className="be-field">
        Fires when
        <input
          type="text"
          maxLength={LIMITS.condition}
          placeholder="after a crit, slowed target …"
          autoComplete="off"
          value={condition ?? ""}
          onChange={({ target }) => onCondition(target.value)}
        />
      </label>
      <div className="be-tools">
        <button type="button" className="btn btn-s" onClick={onTakeOff}>
          Take it off
        </button>
        <button type="button" className="btn btn-s" onClick={onDone}>
          Done
        </button>
      </div>
    </div>
  );
}
