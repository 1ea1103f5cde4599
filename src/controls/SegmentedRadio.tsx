import type { KeyboardEvent } from "react";

export interface SegmentedChoice<Id> {
  readonly id: Id;
  readonly label: string;
  readonly title?: string;
  readonly disabled?: boolean;
}

interface SegmentedRadioProps<Id> {
  readonly label: string;
  readonly value: Id;
  readonly choices: readonly SegmentedChoice<Id>[];
  /** Called for the current choice too. */
  readonly onChange: (id: Id) => void;
  /** "segmented-s" is the small one. */
  readonly className?: string;
}

/** A row of choices of which one holds. It takes its colour from --tone. */
export function SegmentedRadio<Id extends string | number>({
  label,
  value,
  choices,
  onChange,
  className = "",
}: SegmentedRadioProps<Id>) {
  return (
    <div
      className={`segmented ${className}`}
      role="radiogroup"
      aria-label={label}
      onKeyDown={moveFocus}
    >
      {choices.map(({ id, label, title, disabled }) => (
        // biome-ignore lint/a11y/useSemanticElements: a button looks and presses the same everywhere.
        <button
          key={id}
          type="button"
          role="radio"
          aria-checked={id === value}
          title={title}
          disabled={disabled}
          onClick={() => onChange(id)}
        >
          {label}
        </button>
      ))}
    </div>
  );
}

/** The arrow keys only move the focus: a choice may read data or clear a list. */
export function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  const buttons = [...event.currentTarget.querySelectorAll<HTMLElement>("button:enabled")];
  const from = buttons.indexOf(event.target as HTMLElement);
  buttons.at((from + step) % buttons.length)?.focus();
}
