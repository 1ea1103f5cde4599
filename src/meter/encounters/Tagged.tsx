import type { ReactNode } from "react";
import "./Tagged.css";

interface TaggedProps {
  /** What is named: "Elite · Lv 62". Left out where it would shorten the words. */
  readonly tag?: string | null;
  /** In one element of the class `cut`. */
  readonly children: ReactNode;
}

/** A line of words with a tag behind them. */
export function Tagged({ tag, children }: TaggedProps) {
  return (
    <span className="mt-tagged">
      {children}
      {tag && <span className="tag">{tag}</span>}
    </span>
  );
}
