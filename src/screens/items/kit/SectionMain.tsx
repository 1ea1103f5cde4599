import { createContext, type ReactNode, type RefObject, useEffect, useRef } from "react";
import "./SectionMain.css";

interface SectionMainProps {
  /** What is open beside the list: a `DbDrawer`. */
  readonly drawer?: ReactNode;
  readonly children: ReactNode;
}

/** True for a drawer that comes together with its section: nobody has pressed anything to open it. */
export const IsFound = createContext<Readonly<RefObject<boolean>>>({ current: false });

/** The room below the filters: the list keeps what its drawer leaves. */
export function SectionMain({ drawer, children }: SectionMainProps) {
  const isArriving = useRef(true);
  // The drawer's own effect has run by now, and read it.
  useEffect(() => {
    isArriving.current = false;
  }, []);
  return (
    <div className="db-main">
      <section className="db-pane">{children}</section>
      <IsFound value={isArriving}>{drawer}</IsFound>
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
