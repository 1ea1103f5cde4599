import type { ReactNode } from "react";
import "./SectionMain.css";

interface SectionMainProps {
  /** What is open beside the list: a `DbDrawer`. */
  readonly drawer?: ReactNode;
  readonly children: ReactNode;
}

/** The room below the filters: the list keeps what its drawer leaves. */
export function SectionMain({ drawer, children }: SectionMainProps) {
  return (
    <div className="db-main">
      <section className="db-pane">{children}</section>
      {drawer}
    </div>
  );
}

interface CountLineProps {
  /** How many rows there are: `countText` writes it. */
  readonly count: string;
  readonly title?: string;
  /** At the other end: what to do with them. */
  readonly children?: ReactNode;
}

export function CountLine({ count, title, children }: CountLineProps) {
  return (
    <p className="db-count">
      <b role="status" title={title}>
        {count}
      </b>
      {typeof children === "string" ? <span>{children}</span> : children}
    </p>
  );
}
