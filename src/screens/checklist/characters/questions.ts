import type { ChecklistRow } from "../../../../shared/checklist/rows";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import { joinWords } from "../../../../shared/words/join-words";
import { counted } from "../../../../shared/words/numbers";

/** What is asked before a character's list is cleared; `server` are the words for its server. */
export function clearQuestion(name: string, rows: readonly ChecklistRow[], server: string): string {
  const runs = rows.reduce((sum, row) => sum + row.runs, 0);
  const fromGame = runs === 0 ? "" : ` and the ${counted(runs, "clear")} that the game counted`;
  return `Clear all daily and weekly ticks of ${name}${fromGame}? Rows shared by the server clear on all of ${server}.`;
}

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
