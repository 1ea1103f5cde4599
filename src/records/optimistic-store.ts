import { useSyncExternalStore } from "react";
import { tellChange } from "./any-change";
import { keepSame } from "./keep-same";

/** How a record of the main process is read and changed. */
export interface OptimisticSource<Value, Patch> {
  /** Stands in until the record has been read. */
  readonly start: Value;
  readonly ask: () => Promise<Value>;
  /** For a record that also changes without this page. */
  readonly listen?: (listener: (value: Value) => void) => void;
  /** The main process's own rule, so that its answer brings nothing new. */
  readonly apply: (value: Value, patch: Patch) => Value;
  readonly send: (patch: Patch) => Promise<Value>;
}

export interface OptimisticRecord<Value> {
  readonly value: Value;
  /** Until it is "ready", the value rests on `start` and not on what the main process keeps. */
  readonly status: "loading" | "ready" | "failed";
}

export interface OptimisticStore<Value, Patch> {
  /** The newest value, for code that can't wait for a redraw. */
  readonly now: () => Value;
  /**
   * Answers the value once the main process has answered. It never fails: what could not be written
   * holds all the same.
   */
  readonly change: (patch: Patch) => Promise<Value>;
  readonly record: () => OptimisticRecord<Value>;
  /** Reads the record anew when nobody has followed it: without a push, the page hears no change. */
  readonly subscribe: (listener: () => void) => () => void;
}

/** For tests, of which each begins with a page of its own. */
export function forgetRecords(): void {
  for (const forget of forgetters) forget();
}
const forgetters: (() => void)[] = [];

/**
 * The whole page's one copy of a kept record. A change shows at once; of several on their way,
 * only the answer to the newest counts, since the others lack what came after them.
 */
export function optimisticStore<Value, Patch>(
  source: OptimisticSource<Value, Patch>,
): OptimisticStore<Value, Patch> {
  let record: OptimisticRecord<Value> = {
    value: source.start,
    status: "loading",
  };
  /** The newest change, while it waits for its answer. */
  let waiting: Promise<Value> | null = null;
  /** What was shown last, though it may have said nothing new. */
  let latest: Partial<OptimisticRecord<Value>> = record;
  let isHeard = false;
  const listeners = new Set<() => void>();

  forgetters.push(() => {
    record = { value: source.start, status: "loading" };
    waiting = null;
  });

  function show(part: Partial<OptimisticRecord<Value>>) {
    latest = part;
    const next = keepSame(record, { ...record, ...part });
    // The main process's answer to a change mostly brings nothing new, and all that is drawn hangs on it.
    if (next === record) return;
    record = next;
    for (const listener of listeners) listener();
    tellChange();
  }

  function hear() {
    isHeard = true;
    source.listen?.(value => {
      // It may lack the change that waits; that one's answer has both.
      if (!waiting) show({ value, status: "ready" });
    });
  }

  async function read() {
    const before = latest;
    try {
      const value = await source.ask();
      // What was changed or pushed meanwhile is newer.
      if (!waiting && latest === before) show({ value, status: "ready" });
    } catch (error) {
      console.warn("[settings]", error);
      if (record.status === "loading") show({ status: "failed" });
    }
  }

  async function change(patch: Patch): Promise<Value> {
    show({ value: source.apply(record.value, patch) });
    const sent = source.send(patch);
    waiting = sent;
    try {
      const value = await sent;
      if (waiting !== sent) return record.value;
      waiting = null;
      show({ value, status: "ready" });
    } catch (error) {
      console.warn("[settings]", error);
      if (waiting !== sent) return record.value;
      waiting = null;
      // The main process has it though the disk refused it, and the pushes that were passed over.
      await read();
    }
    return record.value;
  }

  return {
    now: () => record.value,
    change,
    record: () => record,
    subscribe(listener) {
      if (!isHeard) hear();
      if (listeners.size === 0) void read();
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

export function useOptimisticStore<Value, Patch>(
  store: OptimisticStore<Value, Patch>,
): OptimisticRecord<Value> {
  return useSyncExternalStore(store.subscribe, store.record);
}
