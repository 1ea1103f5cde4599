/*
 * Draws the two tabs of the class page and reports the picked one; the parent holds the choice.
 * The selected tab alone is in the Tab order, and the arrow keys move between the two.
 */
import type { KeyboardEvent } from "react";
import type { ClassPageView } from "../class-page-memory";

const VIEWS: readonly { readonly id: ClassPageView; readonly label: string }[] = [
  { id: "builds", label: "Builds" },
  { id: "daevanion", label: "Daevanion" },
];

interface ClassPageTabsProps {
  readonly view: ClassPageView;
  readonly onPick: (view: ClassPageView) => void;
}

export function ClassPageTabs({ view, onPick }: ClassPageTabsProps) {
  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    if (event.key !== "ArrowRight" && event.key !== "ArrowLeft") return;
    event.preventDefault();
    // Of two, either arrow leads to the other one.
    event.currentTarget.querySelector<HTMLElement>('[aria-selected="false"]')?.focus();
    // Comes after the focus has moved, because the query above finds its target by the
    // aria-selected of the last render. With a third tab both this and the query would need a
    // direction.
    onPick(view === "builds" ? "daevanion" : "builds");
  }
  return (
    <div className="bl-view-tabs" role="tablist" aria-label="Class page" onKeyDown={onKeyDown}>
      {VIEWS.map(({ id, label }) => (
        <button
          key={id}
          type="button"
          id={`bl-view-${id}`}
          role="tab"
          aria-selected={id === view}
          aria-controls="bl-view"
          tabIndex={id === view ? 0 : -1}
          onClick={() => onPick(id)}
        >
          {label}
        </button>
      ))}
    </div>
  );
}
