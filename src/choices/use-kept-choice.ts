import { useSyncExternalStore } from "react";

/** What the player chose on a page. Whoever comes back finds it so, until the program ends. */
export interface KeptChoice<Choice> {
  /** The newest, for code that can't wait for a redraw. */
  readonly now: () => Choice;
  /** Never while React draws: everybody who shows the choice draws anew. */
  readonly choose: (next: Choice) => void;
  readonly subscribe: (listener: () => void) => () => void;
}

/** For tests, of which each begins with a program of its own. */
export function forgetChoices(): void {
  for (const forget of forgetters) forget();
}
const forgetters: (() => void)[] = [];

/**
 * Stands once beside a component, outside of it:
 *
 *     const OPEN = keptChoice<readonly SectionId[]>([]);
 *
 * What shall outlive the program takes `useStoredChoice`.
 */
export function keptChoice<Choice>(start: Choice): KeptChoice<Choice> {
  let choice = start;
  const listeners = new Set<() => void>();
  function choose(next: Choice) {
    choice = next;
    for (const listener of listeners) listener();
  }
  forgetters.push(() => choose(start));
  return {
    now: () => choice,
    choose,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** One for each key, as for every class: `useKeptChoice(boardOf(classKey))`. */
export function keptChoices<Choice>(start: Choice): (key: string) => KeptChoice<Choice> {
  const choices = new Map<string, KeptChoice<Choice>>();
  return key => {
    const kept = choices.get(key) ?? keptChoice(start);
    choices.set(key, kept);
    return kept;
  };
}

export function useKeptChoice<Choice>(
  kept: KeptChoice<Choice>,
): [choice: Choice, choose: (next: Choice) => void] {
  return [useSyncExternalStore(kept.subscribe, kept.now), kept.choose];
}
