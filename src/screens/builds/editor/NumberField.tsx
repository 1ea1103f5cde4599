import { type InputHTMLAttributes, useState } from "react";
import { clamped } from "../../../../shared/untrusted";

interface NumberFieldProps
  extends Omit<InputHTMLAttributes<HTMLInputElement>, "value" | "min" | "max" | "onChange"> {
  readonly value: number;
  readonly min: number;
  readonly max: number;
  /** Called with whole numbers from `min` to `max`; an emptied field is the least of them. */
  readonly onChange: (value: number) => void;
}

/** Shows what is typed until it is left, so that a number can be cleared and written anew. */
export function NumberField({ value, min, max, onChange, ...rest }: NumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null);
  return (
    <input
      type="number"
      min={min}
      max={max}
      value={typed ?? value}
      onChange={({ target }) => {
        setTyped(target.value);
        onChange(clamped(target.valueAsNumber, min, max) ?? min);
      }}
      onBlur={() => setTyped(null)}
      {...rest}
    />
  );
}
