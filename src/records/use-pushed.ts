import { type RefObject, useCallback, useEffect, useRef, useState } from "react";
import { onSight } from "./on-sight";

export interface PushSource<Value> {
  readonly listen: (listener: (value: Value) => void) => () => void;
  readonly ask: () => Promise<Value>;
}

interface Pushed<Value> {
  /** Null until the main process has said anything. It waits while nobody sees the page. */
  readonly value: Value | null;
  /** The same without waiting for a redraw. */
  readonly latest: RefObject<Value | null>;
  /** Shows what another request was answered. */
  readonly take: (value: Value) => void;
}

/** What the main process tells unasked; until it does, what it answers. Keep the source the same object. */
export function usePushed<Value>(source: PushSource<Value>): Pushed<Value> {
  const [value, setValue] = useState<Value | null>(null);
  const latest = useRef<Value | null>(null);
  const take = useCallback((next: Value) => {
    const isFirst = latest.current === null;
    latest.current = next;
    if (isFirst || !document.hidden) setValue(() => next);
  }, []);

  useEffect(() => onSight(() => setValue(() => latest.current)), []);
  useEffect(() => {
    const stop = source.listen(take);
    // A push that came first is newer than the answer.
    void source.ask().then(answer => latest.current ?? take(answer));
    return stop;
  }, [source, take]);
  return { value, latest, take };
}
