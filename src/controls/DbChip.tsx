import type { ButtonHTMLAttributes } from "react";

interface DbChipProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  readonly on: boolean;
  /** Colours the chip: an item grade in lower case, as "legend". */
  readonly grade?: string;
}

/** A filter that can be on or off, beside others of its kind. It takes everything a button takes. */
export function DbChip({ on, grade, className = "", ...rest }: DbChipProps) {
  return (
    <button
      type="button"
      className={`chip ${grade ? "chip-tone" : ""} ${className}`}
      data-grade={grade}
      aria-pressed={on}
      {...rest}
    />
  );
}
