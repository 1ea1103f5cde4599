import { type KeyboardEvent, type ReactNode, useContext, useEffect, useRef } from "react";
import { IconButton } from "../../../controls/IconButton";
import { useClosing } from "../../../controls/use-closing";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { IsFound } from "./SectionMain";
import "./drawer.css";

interface DbDrawerProps {
  /** Read out as the drawer's name. */
  readonly label: string;
  readonly onClose: () => void;
  /** Hears the keys pressed inside. */
  readonly onKey?: (event: KeyboardEvent<HTMLElement>) => void;
  /** A stored grade, whose colour shines in from the corner. */
  readonly grade?: string | null;
  /** Stays in sight below the rest. */
  readonly foot?: ReactNode;
  readonly className?: string;
  readonly children: ReactNode;
}

/** What the drawer's scroll is kept by. */
export const DRAWER_SCROLL = "database drawer";

/** What is known of the row that was clicked, beside its list. Give it a `key`, so that each row gets its own. */
export function DbDrawer(props: DbDrawerProps) {
  const { label, onClose, onKey, grade, foot, className = "", children } = props;
  const drawer = useRef<HTMLElement>(null);
  const isFound = useContext(IsFound);
  const keptScroll = useKeptScroll(DRAWER_SCROLL, label);

  useEffect(() => {
    if (!isFound.current) drawer.current?.focus({ preventScroll: true });
  }, [isFound]);
  useClosing(onClose);

  return (
    <aside
      ref={drawer}
      className={`drawer db-drawer ${className}`}
      role="dialog"
      aria-label={label}
      tabIndex={-1}
      data-grade={grade?.toLowerCase()}
      onKeyDown={onKey}
    >
      <IconButton icon="close" label="Close" title="Close (Esc)" onClick={onClose} />
      <div ref={keptScroll} className="db-drawer-body">
        {children}
      </div>
      {foot}
    </aside>
  );
}
