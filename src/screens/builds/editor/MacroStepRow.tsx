import type { BuildSkill } from "../../../../shared/builds/build";
import { LIMITS } from "../../../../shared/builds/limits";
import { firstPress } from "../../../controls/first-press";
import { SteadyButton } from "../../../controls/SteadyButton";
import { KeyCap } from "../hotbar/KeyCap";
import { keyWords } from "../hotbar/keys";
import { MacroStep } from "../macros/MacroStep";
import type { StepRow } from "../macros/macro-words";
import { NumberField } from "./NumberField";

interface MacroStepRowProps {
  readonly step: StepRow;
  /** How many steps the macro has. */
  readonly count: number;
  readonly taken: ReadonlyMap<number, BuildSkill>;
  readonly onDelay: (delayMs: number) => void;
  readonly onMove: (by: -1 | 1) => void;
  readonly onRemove: () => void;
}

export function MacroStepRow(props: MacroStepRowProps) {
  const { step, count, taken, onDelay, onMove, onRemove } = props;
  const { n, key, delayMs, skill, fires } = step;
  const mover = (by: -1 | 1, isEnd: boolean, words: string, sign: string) => (
    <SteadyButton
      className="btn btn-s btn-quiet"
      data-move={`${n} ${by}`}
      aria-label={`Step ${n} ${words}`}
      isOff={isEnd}
      onClick={firstPress(() => onMove(by))}
    >
      {sign}
    </SteadyButton>
  );
  return (
    <MacroStep
      n={n}
      skill={skill}
      taken={taken}
      lines={[`Step ${n}: presses ${keyWords(key)}`]}
      size={28}
      title={skill?.name ?? `${keyWords(key)} holds no skill`}
      about={fires ?? "Put a skill on the key first"}
    >
      <KeyCap name={key} />
      <span className="be-delay">
        <NumberField
          value={delayMs}
          min={LIMITS.delayMin}
          max={LIMITS.delayMax}
          aria-label={`Step ${n}: delay in ms`}
          title="This step's delay: the pause before the macro tries the next step"
          onChange={onDelay}
        />
        ms
      </span>
      <span className="be-step-tools">
        {mover(-1, n === 1, "up", "↑")}
        {mover(1, n === count, "down", "↓")}
        <button
          type="button"
          className="btn btn-s btn-quiet"
          aria-label={`Take step ${n} off`}
          onClick={firstPress(onRemove)}
        >
          ×
        </button>
      </span>
    </MacroStep>
  );
}
