import { characterKey } from "../checklist/characters";
import type { ChecklistCharacter, PlayedCharacter } from "../checklist/types";

/** A character of the checklist, as the map lists it. */
export interface MapCharacter {
  readonly key: string;
  readonly name: string;
  readonly server: number;
  readonly main: boolean;
}

/** Main characters first, then by server and name. */
export function sortCharacters(characters: readonly ChecklistCharacter[]): MapCharacter[] {
  return characters
    .map(({ key, name, server, main }) => ({ key, name, server, main }))
    .sort(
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
  characters: readonly MapCharacter[],
  played: PlayedCharacter | null,
  checklistShows: string | null,
): string | null {
  const wishes = [chosen, played && characterKey(played.server, played.name), checklistShows];
  const wish = wishes.find(key => characters.some(character => character.key === key));
  return wish ?? characters[0]?.key ?? null;
}
