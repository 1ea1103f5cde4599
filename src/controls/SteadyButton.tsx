import type { ButtonHTMLAttributes } from "react";

interface SteadyButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** It can't be used for now. */
  readonly isOff: boolean;
}

/** A button that keeps the keyboard's focus while it is off: a disabled one loses it with its own press. */
export function SteadyButton({ isOff, onClick, ...rest }: SteadyButtonProps) {
  return (
    <button type="button" aria-disabled={isOff} onClick={isOff ? undefined : onClick} {...rest} />
  );
}
