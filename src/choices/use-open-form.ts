import { type KeptChoice, useAsFound, useKeptChoice } from "./use-kept-choice";

/** The id of what is edited, or `NEW`. Opened again, it is another form: it shows itself. */
export interface OpenForm {
  readonly id: string;
}

export const NEW = "new";

/** Which of several things is edited in the one form that they share. The form goes with its thing. */
export function useOpenForm<Thing extends { readonly id: string }>(
  kept: KeptChoice<OpenForm | null>,
  things: readonly Thing[],
) {
  const [open, choose] = useKeptChoice(kept);
  const edited = things.find(({ id }) => id === open?.id) ?? null;
  return {
    form: edited || open?.id === NEW ? open : null,
    /** Null for a new one. */
    edited,
    /** The player finds the form as he left it. */
    isFound: useAsFound(open),
    choose,
  };
}
