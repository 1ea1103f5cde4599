import type { ReactNode } from "react";
import { firstPress } from "../../../controls/first-press";
import { gradeAccent } from "../../../controls/grade-accent";
import { activateOnKey } from "./row-keys";
import { useRowPlace, useRowStop } from "./row-place";
import "./lists.css";

interface DbRowProps {
  /** A click, or Enter or Space; a row without it only tells things. */
  readonly onPick?: () => void;
  /** Its drawer is open. */
  readonly isPicked?: boolean;
  /** The stored grade: the highest shine through. */
  readonly grade?: string | null;
  /** For what the game doesn't show, or what isn't confirmed. */
  readonly isDim?: boolean;
  readonly className?: string;
  readonly children: ReactNode;
}

/** A row of a list or table, its cells as children. */
export function DbRow({ className = "", ...row }: DbRowProps) {
  return <Entry className={`db-row ${className}`} {...row} />;
}

/** A tile of a grid. */
export function DbTile({ className = "", ...tile }: DbRowProps) {
  return <Entry className={`db-tile ${className}`} {...tile} />;
}

function Entry({ onPick, isPicked = false, grade, isDim, className, children }: DbRowProps) {
  const place = useRowPlace();
  const stop = useRowStop();
  return (
    // biome-ignore lint/a11y/useSemanticElements: it is no direct child of its list.
    <div
      className={className}
      role="listitem"
      {...place}
      // A closed drawer and the arrow keys give it the focus also where it stands in no list.
      tabIndex={place ? stop : -1}
      aria-current={isPicked || undefined}
      data-grade={gradeAccent(grade)}
      data-dim={isDim || undefined}
      data-pick={onPick && ""}
      // A double click opens its drawer, and doesn't close it again.
      onClick={onPick && firstPress(onPick)}
      onKeyDown={onPick && activateOnKey(onPick)}
    >
      {children}
    </div>
  );
}
