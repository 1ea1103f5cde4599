import { useEffect, useState } from "react";

/** Something that the page loads when it is first needed, and holds from then on. */
export interface LoadedOnce<Value> {
  /** All who ask share one load. A failed one is forgotten, so whoever asks next loads again. */
  readonly load: () => Promise<Value>;
  /** Null until it is there. */
  readonly held: () => Value | null;
}

const NOT_TO_BE_HAD = new Error("It can't be had now");

/**
 * For shipped tables, and whatever else never changes once it has come:
 *
 *     const TITLES = loadOnce(async () => (await import("#data/titles.json")).default as Titles);
 *
 * What may fail without anybody's fault answers null: that fails too, but nothing is logged.
 */
export function loadOnce<Value extends object>(
  load: () => Promise<Value | null>,
): LoadedOnce<Value> {
  let held: Value | null = null;
  let loading: Promise<Value> | null = null;

  function start(): Promise<Value> {
    const started = load().then(value => {
      if (value === null) throw NOT_TO_BE_HAD;
      held = value;
      return value;
    });
    started.catch(error => {
      loading = null;
      if (error !== NOT_TO_BE_HAD) console.warn("[load]", error);
    });
    return started;
  }
  return {
    load() {
      loading ??= start();
      return loading;
    },
    held: () => held,
  };
}

/** Null while it loads. A component that was told "failed" keeps to it; the next one loads again. */
export function useLoaded<Value extends object>(
  source: LoadedOnce<Value>,
): Value | "failed" | null {
  const [outcome, setOutcome] = useState({ source, isFailed: false });
  const held = source.held();
  useEffect(() => {
    if (held) return;
    let isShown = true;
    const tell = (isFailed: boolean) => {
      if (isShown) setOutcome({ source, isFailed });
    };
    source.load().then(
      () => tell(false),
      () => tell(true),
    );
    return () => {
      isShown = false;
    };
  }, [source, held]);
  return held ?? (outcome.source === source && outcome.isFailed ? "failed" : null);
}
