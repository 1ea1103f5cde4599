import { useEffectEvent, useLayoutEffect, useState } from "react";
import { isOneOf, recordOf } from "../../shared/untrusted";
import { leaveWayBack } from "../moments/ways-back";
import { type KeptChoice, storedChoices, useKeptChoice } from "./use-kept-choice";

/** What a form holds of all that the player may type or pick there. */
type Typed<Fields> = Partial<Fields> | null;

/** By what a form is about, as the timer that is edited, what is half typed there. */
export type Drafts<Fields> = (subject: string) => KeptChoice<Typed<Fields>>;

/** Reads a field as any version may have stored it; undefined is for what doesn't fit. */
type ReadField<Value> = (stored: unknown) => Value | undefined;

/**
 * Stands once beside a form, outside of it, and names each field that the player fills in:
 *
 *     const DRAFTS = drafts<Task>("task", { name: typedText, cadence: oneOf(CADENCES) });
 */
export function drafts<Fields extends object>(
  kind: string,
  fields: { readonly [Field in keyof Fields]: ReadField<Fields[Field]> },
): Drafts<Fields> {
  return storedDrafts<Partial<Fields>>(kind, stored => {
    const kept = recordOf(stored);
    const typed: Partial<Fields> = {};
    for (const field of Object.keys(fields) as (keyof Fields & string)[]) {
      const value = Object.hasOwn(kept, field) ? fields[field](kept[field]) : undefined;
      if (value !== undefined) typed[field] = value;
    }
    return orNull(typed);
  });
}

/** For what is written elsewhere than in a form, as a build is. */
export const storedDrafts = <Draft>(kind: string, read: (stored: unknown) => Draft | null) =>
  storedChoices<Draft | null>(`corvanta.draft.${kind}`, read);

export const typedText: ReadField<string> = stored =>
  typeof stored === "string" ? stored : undefined;

/** For a form with one field. */
export const textDrafts = (kind: string) =>
  drafts<{ readonly text: string }>(kind, { text: typedText });

export const oneOf =
  <Choice>(choices: readonly Choice[]): ReadField<Choice> =>
  stored =>
    isOneOf(choices, stored) ? stored : undefined;

/** The drafts that don't come from before the program's start. */
const TYPED_NOW = new WeakSet<object>();

/**
 * A form as the player left it. What he changed lies over what the form starts with. It stays after
 * Escape, a look at another tab and the program's end, until he saves it or gives it up.
 *
 * A form for new things answers by `isMade` whether there is already what a draft would make.
 */
export function useDraft<Fields extends object, Start extends Fields>(
  kept: KeptChoice<Typed<Fields>>,
  start: Start,
  isMade: (draft: Start) => boolean = () => false,
) {
  const [typed] = useKeptChoice(kept);
  const [found] = useState(typed);
  const dropMade = useEffectEvent(() => {
    // What was typed since the start may well begin like another one.
    if (!typed || TYPED_NOW.has(typed) || !isMade({ ...start, ...typed })) return;
    // The main process has it, and the disk perhaps not yet.
    kept.choose(null, Promise.resolve());
  });
  // The program may have ended right after it saved one, and would make a second.
  useLayoutEffect(() => dropMade(), []);
  const changed = (fields: Typed<Fields>) => {
    const next: Partial<Fields> = { ...fields };
    for (const field of Object.keys(next) as (keyof Fields)[]) {
      if (JSON.stringify(next[field]) === JSON.stringify(start[field])) delete next[field];
    }
    return orNull(next);
  };
  const change = (part: Partial<Fields>) => {
    const next = changed({ ...kept.now(), ...part });
    if (next) TYPED_NOW.add(next);
    kept.choose(next);
  };
  return {
    draft: { ...start, ...typed } as Start,
    /** It was opened with what the player had typed before: he may take that for saved. */
    isLeft: found !== null && changed(typed) !== null,

    change,

    /** It is saved, or will be with the main process's answer. */
    end: (saved: Promise<unknown> = Promise.resolve()) => kept.choose(null, saved),

    /**
     * The player gives it up. `words` say what went; `reopen` shows the form again that has it back.
     * `isThere` looks for what the form is about, as an own timer: once that is deleted, so is the way back.
     */
    giveUp(words: string, reopen?: () => void, isThere?: () => boolean | undefined) {
      const before = kept.now();
      if (!before) return;
      kept.choose(null);
      leaveWayBack({
        words,
        part: () => [kept.now(), isThere?.()],
        undo() {
          kept.choose(before);
          reopen?.();
        },
      });
    },
  };
}

/** Names what a form is about, for the words of `giveUp`: it may have no name yet. */
export const draftNamed = (thing: string, name: string) =>
  name.trim() ? `${thing} "${name}"` : `${thing} without a name`;

const orNull = <Part extends object>(part: Part) => (Object.keys(part).length > 0 ? part : null);
