import "./Stepper.css";
import { SteadyButton } from "../../../controls/SteadyButton";
import { NumberField } from "./NumberField";

interface StepperProps {
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly onChange: (value: number) => void;
  readonly label: string;
}

/** A number with a button on each side for the pointer: in the field ↑ and ↓ do the same. */
export function Stepper({ value, min, max, onChange, label }: StepperProps) {
  const step = (by: number, isEnd: boolean, words: string, sign: string) => (
    <SteadyButton
      tabIndex={-1}
      aria-label={`${label}: ${words}`}
      isOff={isEnd}
      onClick={() => onChange(value + by)}
    >
      {sign}
    </SteadyButton>
  );
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <span className="be-stepper" role="group" aria-label={label}>
      {step(-1, value <= min, "one less", "−")}
      <NumberField value={value} min={min} max={max} onChange={onChange} aria-label={label} />
      {step(1, value >= max, "one more", "+")}
    </span>
  );
}
