import type { Box } from "../../../../../shared/map/box";

/** Answers the last result again while it comes from the same parts and the same boxes. */
export type LastResult<Result> = (
  parts: readonly unknown[],
  boxes: readonly Box[],
  work: () => Result,
) => Result;

export function lastResult<Result>(): LastResult<Result> {
  let last: { parts: readonly unknown[]; boxes: string; result: Result } | null = null;
  return (parts, boxes, work) => {
    // To whole pixels: words that grow by less than that change nothing.
    const room = boxes
      .map(({ x0, y0, x1, y1 }) => [x0, y0, x1, y1].map(Math.round).join(","))
      .join(";");
    const isSame =
      last?.boxes === room &&
      last.parts.length === parts.length &&
      last.parts.every((part, index) => part === parts[index]);
    if (!last || !isSame) last = { parts, boxes: room, result: work() };
    return last.result;
  };
}
