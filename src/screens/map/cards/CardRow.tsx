import type { ReactNode } from "react";
import type { LiveStage } from "../../../../shared/timers/progress";

interface CardRowProps {
  readonly label: string;
  readonly children: ReactNode;
  /** Of a running window that the value counts down. */
  readonly stage?: LiveStage;
}

export function CardRow({ label, children, stage }: CardRowProps) {
  return (
    <div className="mc-row" data-stage={stage}>
      {label}
      <b>{children}</b>
    </div>
  );
}
