import type { ReactNode } from "react";
import type { PressedAgain } from "./use-press-again";
import "./PressAgain.css";

interface PressAgainProps {
  readonly pressed: PressedAgain;
  /** The button. */
  readonly children: ReactNode;
}

/** Asks below a button whether its deed is meant. */
export function PressAgain({ pressed: { stage, question, leave }, children }: PressAgainProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the button in it loses the focus.
    <span
      className="press-again"
      data-stage={stage ?? undefined}
      data-asking={question !== null || undefined}
      onBlur={leave}
    >
      {children}
      <span className="press-again-question" role="status">
        {question}
      </span>
    </span>
  );
}
