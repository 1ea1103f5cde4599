import { memo } from "react";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { firstPress } from "../../../controls/first-press";
import { oneStop } from "../../../controls/one-stop";
import { SteadyButton } from "../../../controls/SteadyButton";
import { type RowPatch, stepPatch, tickPatch } from "./row-patches";

interface RowControlProps {
  readonly row: ChecklistRow;
  readonly change: (patch: RowPatch) => void;
}

/** What ticks a row: a check, or a count with a step to either side. */
export const RowControl = memo(({ row, change }: RowControlProps) => {
  const { name, target, count, done } = row;
  const tick = firstPress(() => change(tickPatch(row)));
  if (row.control === "check") {
    return (
      // biome-ignore lint/a11y/useSemanticElements: a button looks and presses the same everywhere.
      <button
        type="button"
        className="cl-check"
        role="checkbox"
        aria-checked={done}
        aria-label={name}
        title={done ? "Done: press to clear it" : "Mark it done"}
        onClick={tick}
      >
        {done && <CheckGlyph />}
      </button>
    );
  }
  // The same element in both states, or the keyboard would lose its place with the tick.
  const middle = done
    ? {
        role: "checkbox",
        "aria-checked": true,
        "aria-label": `${name}: all ${target} done`,
        title: "All done: press to clear it",
      }
    : {
        title: `Mark all ${target} done`,
        style: { "--fill": `${(count / target) * 100}%` },
      };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set stands out as no part of a row would.
    <div
      ref={oneStop}
      className="cl-stepper"
      role="group"
      aria-label={`${name}: ${count} of ${target}`}
    >
      <StepButton row={row} step={-1} change={change} />
      <button type="button" {...middle} onClick={tick}>
        {done ? <CheckGlyph /> : `${count}/${target}`}
      </button>
      <StepButton row={row} step={1} change={change} />
    </div>
  );
});

interface StepButtonProps extends RowControlProps {
  readonly step: 1 | -1;
}

function StepButton({ row, step, change }: StepButtonProps) {
  const patch = stepPatch(row, step);
  return (
    <SteadyButton
      aria-label={step > 0 ? "One more" : "One less"}
      // The Tab key comes here: the count mostly goes up.
      data-first={step > 0 || undefined}
      isOff={patch === null}
      onClick={() => patch && change(patch)}
    >
      {step > 0 ? "+" : "−"}
    </SteadyButton>
  );
}

function CheckGlyph() {
  return (
    <svg className="icon cl-tick" viewBox="0 0 24 24" aria-hidden="true">
      <path d="M5.5 12.5 9.75 16.75 18.5 7.5" />
    </svg>
  );
}
