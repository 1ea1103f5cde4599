import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import { joinWords } from "../../../../shared/words/join-words";
import { counted } from "../../../../shared/words/numbers";

/** What is asked before a character leaves the list. */
export function removeQuestion({ name, charges, custom, priority }: ChecklistCharacter): string {
  const made = [
    "ticks",
    ...(Object.keys(charges).length > 0 ? ["charges"] : []),
    ...(custom.length > 0 ? [counted(custom.length, "own task")] : []),
    ...(Object.keys(priority).length > 0 ? ["priorities"] : []),
  ];
  return `Remove ${name} with its ${joinWords(made)}?`;
}
