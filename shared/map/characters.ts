import { characterKey } from "../checklist/characters";
import type { ChecklistCharacter, PlayedCharacter } from "../checklist/types";

/** Main characters first, then by server and name. */
export function sortCharacters(characters: readonly ChecklistCharacter[]): ChecklistCharacter[] {
  return [...characters].sort(
    (a, b) =>
      Number(b.main) - Number(a.main) || a.server - b.server || a.name.localeCompare(b.name),
  );
}

/**
 * Whose done marks show: the one chosen on the map, else the one being played, else the one that
 * the checklist shows, else the first.
 */
export function pickCharacter(
  chosen: string | null,
  characters: readonly Pick<ChecklistCharacter, "key">[],
  played: PlayedCharacter | null,
  checklistShows: string | null,
): string | null {
  const wishes = [chosen, played && characterKey(played.server, played.name), checklistShows];
  const wish = wishes.find(key => characters.some(character => character.key === key));
  return wish ?? characters[0]?.key ?? null;
}
