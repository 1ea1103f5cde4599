import type { MouseEvent, ReactNode } from "react";

interface NoMatchProps {
  readonly children: ReactNode;
  /** Left out where no search is to blame. */
  readonly onClear?: () => void;
}

/** Stands in the reader's place when the list is empty. */
export function NoMatch({ children, onClear }: NoMatchProps) {
  function clear({ currentTarget }: MouseEvent<HTMLElement>) {
    // The button goes with its words: what was typed can be typed anew.
    currentTarget.closest(".pn-panes")?.querySelector("input")?.focus();
    onClear?.();
  }
  return (
    <div className="card pn-none">
      <p>{children}</p>
      {onClear && (
        <button type="button" className="btn btn-s" onClick={clear}>
          Clear the search
        </button>
      )}
    </div>
  );
}
