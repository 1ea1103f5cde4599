import { type ReactNode, useRef } from "react";
import { LEAST_NAME, useFittedTags } from "./use-fitted-tags";
import "./drops.css";

interface FittedRowProps<Thing> {
  /** The same list as long as it holds the same things: each new one is measured. */
  readonly things: readonly Thing[];
  readonly max: number;
  /** How much of each name has to stay readable for a second tag to join the first, in pixels. */
  readonly leastNext?: number;
  /** Draws a tag: its picture, its name in a `span` and what stands behind that. */
  readonly tag: (thing: Thing) => ReactNode;
  /** Draws the chip for those that have no tag, with the class `db-drop-more`. */
  readonly more?: (count: number) => ReactNode;
}

/** As many tags as have room in a row's line. */
export function FittedRow<Thing>(props: FittedRowProps<Thing>) {
  const { things, max, leastNext = LEAST_NAME, tag, more } = props;
  const row = useRef<HTMLSpanElement>(null);
  const drawn = Math.min(max, things.length);
  const total = more ? things.length : drawn;
  const fitted = useFittedTags(row, things, total, leastNext);
  const count = fitted?.count ?? drawn;
  const rest = fitted ? total - count : total;
  return (
    <span
      ref={row}
      className="db-drops"
      style={fitted?.cap ? { "--db-drop-cap": `${fitted.cap}px` } : undefined}
    >
      {things.slice(0, count).map(tag)}
      {rest > 0 && more?.(rest)}
    </span>
  );
}
