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

/**
 * Shows what is typed until it is left, so that a number can be cleared and written anew. So long
 * its first limit holds too: one that follows the value would fall with the first digit of "18".
 */
export function NumberField({ value, min, max, onChange, ...rest }: NumberFieldProps) {
  const [typed, setTyped] = useState<{ readonly text: string; readonly max: number } | null>(null);
  const most = typed?.max ?? max;
  return (
    <input
      type="number"
      min={min}
      max={most}
      value={typed?.text ?? value}
      onChange={({ target }) => {
        setTyped({ text: target.value, max: most });
        onChange(clamped(target.valueAsNumber, min, most) ?? min);
      }}
      onBlur={() => setTyped(null)}
      {...rest}
    />
  );
}
