import { useLayoutEffect, useState } from "react";
import { tellChange } from "../records/any-change";
import { settingsWritten } from "../records/settings-written";
import { readValue, storeOneOf, storeValue } from "./page-storage";

/** What the player chose or wrote on a page. Whoever comes back finds it so. */
export interface KeptChoice<Choice> {
  /** The newest, for code that can't wait for a redraw. */
  readonly now: () => Choice;
  /**
   * Never while React draws: everybody who shows the choice draws anew. Where the main process takes over
   * what was chosen, `saved` is its answer: what was chosen before stays stored until the settings are written,
   * since the program may end before.
   */
  readonly choose: (next: Choice, saved?: Promise<unknown>) => void;
  readonly subscribe: (listener: () => void) => () => void;
}

/** For tests: what follows happens after the program's end and its next start. */
export function startAnew(): void {
  for (const forget of forgetters) forget();
}
const forgetters: (() => void)[] = [];

/** For tests, of which each begins with a player of its own. */
export function forgetChoices(): void {
  localStorage.clear();
  startAnew();
}

/**
 * Where the player is, as the open card, the text he searches for or the picked row: it lasts until the
 * program ends. Stands once beside a component, outside of it:
 *
 *     const OPEN = keptChoice<readonly SectionId[]>([]);
 */
export function keptChoice<Choice>(start: Choice): KeptChoice<Choice> {
  return choiceFrom(
    () => start,
    () => {},
  );
}

/** One for each key, as for every class: `useKeptChoice(boardOf(classKey))`. */
export function keptChoices<Choice>(start: Choice): (key: string) => KeptChoice<Choice> {
  return oneForEach(() => keptChoice(start));
}

/**
 * What the player set or has half typed: it outlives the program. `read` makes a
 * choice of whatever is stored, which may be null, or come from another version of the program:
 *
 *     const RECENT = storedChoice("corvanta.builds.recent", stored => listOf(stored).filter(isId));
 */
export function storedChoice<Choice>(
  name: string,
  read: (stored: unknown) => Choice,
): KeptChoice<Choice> {
  return choiceFrom(
    () => read(readValue(name)),
    next => storeValue(name, next),
  );
}

/** One for each key. Null is the one that needs no room. */
export function storedChoices<Choice>(
  name: string,
  read: (stored: unknown) => Choice,
): (key: string) => KeptChoice<Choice> {
  return oneForEach(key =>
    choiceFrom(
      () => read(readValue(`${name}.${key}`)),
      next => storeOneOf(name, key, next),
    ),
  );
}

/** In the place of `useState`. What is chosen within a transition shows when that is drawn, as there. */
export function useKeptChoice<Choice>(
  kept: KeptChoice<Choice>,
): [choice: Choice, choose: (next: Choice) => void] {
  const [drawn, draw] = useState(() => ({ kept, choice: kept.now() }));
  let shown = drawn;
  // The component was handed another choice, as that of another class.
  if (drawn.kept !== kept) {
    shown = { kept, choice: kept.now() };
    draw(shown);
  }
  useLayoutEffect(() => {
    const follow = () => {
      const choice = kept.now();
      draw(last =>
        last.kept === kept && Object.is(last.choice, choice) ? last : { kept, choice },
      );
    };
    // It may have changed since it was drawn.
    follow();
    return kept.subscribe(follow);
  }, [kept]);
  return [shown.choice, kept.choose];
}

/**
 * Whether a choice is still the one that the player found when he came here. What is open by itself then
 * neither takes the focus nor moves the page.
 */
export function useAsFound(choice: unknown): boolean {
  const [found] = useState(() => choice);
  const [isAsFound, setAsFound] = useState(true);
  const isNow = isAsFound && Object.is(choice, found);
  if (isNow !== isAsFound) setAsFound(isNow);
  return isNow;
}

function choiceFrom<Choice>(start: () => Choice, keep: (next: Choice) => void): KeptChoice<Choice> {
  let chosen: { readonly choice: Choice } | null = null;
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of listeners) listener();
    tellChange();
  };
  forgetters.push(() => {
    chosen = null;
    tell();
  });
  function now() {
    chosen ??= { choice: start() };
    return chosen.choice;
  }
  return {
    now,
    choose(next, saved) {
      chosen = { choice: next };
      if (saved) void saved.then(settingsWritten).then(isWritten => isWritten && keep(now()));
      else keep(next);
      tell();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

function oneForEach<Kept>(make: (key: string) => Kept): (key: string) => Kept {
  const made = new Map<string, Kept>();
  return key => {
    const kept = made.get(key) ?? make(key);
    made.set(key, kept);
    return kept;
  };
}
