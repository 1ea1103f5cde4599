import { useCallback, useState } from "react";
import { keptChoices } from "../../../choices/use-kept-choice";
import type { TaskDraft } from "./own-task-draft";

/** What is typed in a character's open form. The list around it needn't follow each letter. */
const typedOf = keptChoices<TaskDraft | null>(null);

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
  const typed = typedOf(character.toLocaleLowerCase("en-US"));
  const [found] = useState(typed.now);
  const [draft, setDraft] = useState(found);
  const open = useCallback(
    (next: TaskDraft | null) => {
      typed.choose(next);
      setDraft(next);
    },
    [typed],
  );
  return { draft, isFound: draft !== null && draft === found, open, keep: typed.choose };
}
