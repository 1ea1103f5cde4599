import { type SegmentedChoice, SegmentedRadio } from "./SegmentedRadio";

export interface Choice<Id> extends Omit<SegmentedChoice<Id>, "disabled"> {
  /** Why it can't be chosen now. */
  readonly off?: string;
}

interface SegmentedProps<Id> {
  readonly label: string;
  readonly value: Id;
  readonly choices: readonly Choice<Id>[];
  /** Not called for the current choice. */
  readonly onChange: (id: Id) => void;
  readonly className?: string;
}

/** A `SegmentedRadio` whose choices may be off for a reason, and which reports changes alone. */
export function Segmented<Id extends string>({
  value,
  choices,
  onChange,
  ...rest
}: SegmentedProps<Id>) {
  return (
    <SegmentedRadio
      value={value}
      choices={choices.map(({ off, title, ...choice }) => ({
        ...choice,
        title: off ?? title,
        disabled: off !== undefined,
      }))}
      onChange={id => id !== value && onChange(id)}
      {...rest}
    />
  );
}
