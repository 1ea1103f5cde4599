import { type FormEvent, useState } from "react";

/** The words for the player. What else a problem holds, as the field's name, is for who shows it. */
interface Problem {
  readonly error: string;
}

interface Saving<Thing> {
  /** What the form describes, or what is wrong with it. */
  readonly read: () => Thing | Problem;
  /** Answers whether the main process kept it. */
  readonly keep: (thing: Thing) => Promise<boolean>;
  /** Told when it did not. */
  readonly failed: string;
}

/**
 * How a `useDraft` is saved that the main process may refuse: it stays until the answer, and a second
 * press before that does nothing. What is wrong shows until the player changes something.
 */
export function useSaving<Fields, Thing extends object>(
  form: { readonly change: (part: Partial<Fields>) => void; readonly end: () => void },
  { read, keep, failed }: Saving<Thing>,
) {
  const [problem, setProblem] = useState<Problem | null>(null);
  const [isSaving, setSaving] = useState(false);
  return {
    problem,
    isSaving,
    change(part: Partial<Fields>) {
      form.change(part);
      setProblem(null);
    },
    /** For the form's `onSubmit`. */
    async save(event: FormEvent) {
      event.preventDefault();
      if (isSaving) return;
      const thing = read();
      if ("error" in thing) return setProblem(thing);
      setSaving(true);
      const isKept = await keep(thing);
      setSaving(false);
      if (isKept) form.end();
      else setProblem({ error: failed });
    },
  };
}
