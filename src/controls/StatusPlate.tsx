import type { ReactNode } from "react";
import { useLongWait } from "../moments/use-long-wait";

interface StatusPlateProps {
  readonly title?: string;
  readonly line: string;
  /** What can be done about it: a button. */
  readonly children?: ReactNode;
}

/** The loading, empty and failed states of a whole page. */
export function StatusPlate({ title, line, children }: StatusPlateProps) {
  return (
    <div className="status-plate">
      {title && <h2>{title}</h2>}
      <p>{line}</p>
      {children}
    </div>
  );
}

/** Says what is awaited, once that lasts. */
export function WaitPlate({ line }: { readonly line: string }) {
  return useLongWait(true) && <StatusPlate line={line} />;
}

export function NotBuiltPlate({ title }: { readonly title: string }) {
  return <StatusPlate title={title} line="Not built yet." />;
}
