import { useEffectEvent, useLayoutEffect, useState } from "react";
import { isOneOf, recordOf } from "../../shared/untrusted";
import { leaveWayBack } from "../moments/ways-back";
import { type KeptChoice, storedChoices, useKeptChoice } from "./use-kept-choice";

/** What a form holds of all that the player may type or pick there. */
type Typed<Fields> = Partial<Fields> | null;

/** Reads a field as any version may have stored it; undefined is for what doesn't fit. */
type ReadField<Value> = (stored: unknown) => Value | undefined;

/**
 * By what a form is about, as the timer that is edited, what is half typed there. Stands once beside the form,
 * outside of it, and names each field that the player fills in:
 *
 *     const DRAFTS = drafts<Task>("task", { name: typedText, cadence: oneOf(CADENCES) });
 */
export function drafts<Fields extends object>(
  kind: string,
  fields: { readonly [Field in keyof Fields]: ReadField<Fields[Field]> },
) {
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

/**
 * A form as the player left it. What he changed lies over what the form starts with. It stays after
 * Escape, a look at another tab and the program's end, until he saves it or gives it up.
 *
 * A form for new things starts with the `id` that its thing will get, and names in `made` those that there are:
 * the program may have ended right after it saved one, and would make a second.
 */
export function useDraft<Fields extends object, Start extends Fields>(
  kept: KeptChoice<Typed<Fields>>,
  start: Start,
  made: readonly { readonly id: string }[] = [],
) {
  const [typed] = useKeptChoice(kept);
  const [found] = useState(typed);
  const draft = { ...start, ...typed } as Start;
  const { id }: { readonly id?: string } = draft;
  /** It is saved, or will be with the main process's answer. */
  const end = (saved: Promise<unknown> = Promise.resolve()) => kept.choose(null, saved);
  const dropMade = useEffectEvent(() => {
    if (typed && made.some(thing => thing.id === id)) end();
  });
  useLayoutEffect(() => dropMade(), []);
  /** What the player changed: the id is none of it. */
  const changed = (fields: Typed<Fields>) => {
    const next: Partial<Fields> = { ...fields };
    for (const field of Object.keys(next) as (keyof Fields)[]) {
      const isSame = JSON.stringify(next[field]) === JSON.stringify(start[field]);
      if (isSame || field === "id") delete next[field];
    }
    return orNull(next);
  };
  return {
    draft,
    /** It was opened with what the player had typed before: he may take that for saved. */
    isLeft: found !== null && changed(typed) !== null,

    change(part: Partial<Fields>) {
      const next = changed({ ...kept.now(), ...part });
      kept.choose(next && { ...next, id });
    },

    end,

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
