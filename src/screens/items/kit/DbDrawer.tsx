import { type KeyboardEvent, type ReactNode, useContext, useEffect, useRef } from "react";
import { handFocus } from "../../../controls/hand-focus";
import { IconButton } from "../../../controls/IconButton";
import { useEscape } from "../../../controls/use-escape";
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
  const opener = useRef<HTMLElement>(null);
  const isFound = useContext(IsFound);
  const keptScroll = useKeptScroll(DRAWER_SCROLL, label);

  useEffect(() => {
    if (isFound.current) return;
    opener.current = document.activeElement as HTMLElement;
    drawer.current?.focus({ preventScroll: true });
  }, [isFound]);

  function close() {
    const { activeElement } = document;
    const isElsewhere = activeElement !== document.body && !drawer.current?.contains(activeElement);
    const next = focusOutside(drawer.current, opener.current);
    // Whoever types in the search field goes on there.
    if (next && !isElsewhere) handFocus(next, { preventScroll: true });
    onClose();
  }
  useEscape(true, close);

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
      <IconButton icon="close" label="Close" title="Close (Esc)" onClick={close} />
      <div ref={keptScroll} className="db-drawer-body">
        {children}
      </div>
      {foot}
    </aside>
  );
}

/**
 * The row that it belongs to; else what opened it, or the list, if rows have scrolled away. Where a search
 * has left no rows, the player goes on with that.
 */
function focusOutside(drawer: Element | null, opener: HTMLElement | null): HTMLElement | null {
  const main = drawer?.parentElement;
  const find = (part: string) => main?.querySelector<HTMLElement>(part) ?? null;
  const isThere = opener?.isConnected && !opener.matches('body, [role="list"]');
  return (
    find('[role="listitem"][aria-current="true"]') ??
    (isThere ? opener : null) ??
    (find('[role="listitem"]') && find('[role="list"]')) ??
    main?.parentElement?.querySelector("input") ??
    null
  );
}
