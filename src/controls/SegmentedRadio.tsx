import { moveFocus, radioKeys } from "./radio-keys";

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
  /** The arrow keys choose at once, for choices that cost nothing. Else they only move the focus. */
  readonly choosesByArrow?: boolean;
  /** "segmented-s" is the small one. */
  readonly className?: string;
}

/** A row of choices of which one holds. It takes its colour from --tone. */
export function SegmentedRadio<Id extends string | number>({
  label,
  value,
  choices,
  onChange,
  choosesByArrow = false,
  className = "",
}: SegmentedRadioProps<Id>) {
  const ids = choices.filter(choice => !choice.disabled).map(choice => choice.id);
  const tabStop = ids.includes(value) ? value : ids[0];
  return (
    <div
      className={`segmented ${className}`}
      role="radiogroup"
      aria-label={label}
      onKeyDown={choosesByArrow ? radioKeys(ids, value, onChange) : moveFocus}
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
          tabIndex={choosesByArrow && id !== tabStop ? -1 : undefined}
          onClick={() => onChange(id)}
        >
          {label}
        </button>
      ))}
    </div>
  );
}
