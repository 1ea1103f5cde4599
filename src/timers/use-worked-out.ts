import { useMemo, useState } from "react";
import { slotOf } from "./slots";

/**
 * Works something out every 15 seconds, and at once when the time comes at which it changes. In
 * between, the same result serves every redraw. `workOut` stays the same function until what it
 * works with changes; its `changesAt` lies after the time it is given.
 */
export function useWorkedOut<Result extends { readonly changesAt: number }>(
  workOut: (now: number) => Result,
  now: number,
): Result {
  const [at, setAt] = useState(now);
  const result = useMemo(() => workOut(at), [workOut, at]);
  if (slotOf(now) !== slotOf(at) || now >= result.changesAt) setAt(now);
  return result;
}
