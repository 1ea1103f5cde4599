import { type InputHTMLAttributes, useState } from "react";
import { clamped } from "../../../../shared/untrusted";

interface NumberFieldProps
  extends Omit<InputHTMLAttributes<HTMLInputElement>, "value" | "min" | "max" | "onChange"> {
  readonly value: number;
  readonly min: number;
  readonly max: number;
  /** Called with whole numbers from `min` to `max`. */
  readonly onChange: (value: number) => void;
}

/**
 * What is typed counts once the field is left, or by Enter: half a number isn't meant. Escape, or leaving
 * the field empty, gives back the old one. The field's arrows count at once.
 */
export function NumberField({ value, min, max, onChange, ...rest }: NumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null);
  function finish(text: string | null) {
    setTyped(null);
    const next = text?.trim() ? clamped(Number(text), min, max) : null;
    if (next !== null) onChange(next);
  }
  return (
    <input
      type="number"
      min={min}
      max={max}
      value={typed ?? value}
      onChange={({ target, nativeEvent }) =>
        (nativeEvent as InputEvent).inputType ? setTyped(target.value) : finish(target.value)
      }
      onKeyDown={event => {
        if (event.key === "Enter") finish(typed);
        if (event.key !== "Escape" || typed === null) return;
        event.preventDefault();
        setTyped(null);
      }}
      onBlur={() => finish(typed)}
      {...rest}
    />
  );
}
