import { useCallback, useState } from "react";
import type { TaskDraft } from "./own-task-draft";

/** What is typed in the open forms, by the character's key; for as long as the page lives. */
const typed = new Map<string, TaskDraft>();

export interface OpenForm {
  /** What the form opened with; null while it is closed. */
  readonly draft: TaskDraft | null;
  /** It was open when the player came here. */
  readonly isFound: boolean;
  readonly open: (draft: TaskDraft | null) => void;
  readonly keep: (draft: TaskDraft) => void;
}

/** A character's form about an own task: half typed it waits for the player, whatever is shown meanwhile. */
export function useOpenForm(character: string): OpenForm {
  // The game may bring its own form of the name.
  const key = character.toLocaleLowerCase("en-US");
  const [found] = useState(() => typed.get(key) ?? null);
  const [draft, setDraft] = useState(found);
  const open = useCallback(
    (next: TaskDraft | null) => {
      if (next) typed.set(key, next);
      else typed.delete(key);
      setDraft(next);
    },
    [key],
  );
  return {
    draft,
    isFound: draft !== null && draft === found,
    open,
    keep: next => void typed.set(key, next),
  };
}
