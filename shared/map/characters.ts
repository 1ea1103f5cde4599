import type { ChecklistCharacter } from "../checklist/types";

/** Main characters first, then by server and name. */
export function sortCharacters(characters: readonly ChecklistCharacter[]): ChecklistCharacter[] {
  return [...characters].sort(
    (a, b) =>
      Number(b.main) - Number(a.main) || a.server - b.server || a.name.localeCompare(b.name),
  );
}
