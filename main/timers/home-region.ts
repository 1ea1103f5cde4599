import { shownCharacter } from "../../shared/checklist/characters";
import { regionOfServer } from "../../shared/checklist/server-regions";
import type { ChecklistSettings } from "../../shared/checklist/types";
import type { RegionId } from "../../shared/regions";

/** The region of the character that is played, or else looked at; null while none is known. */
export function homeRegion(checklist: ChecklistSettings): RegionId | null {
  // The game's word for who is played has made it the shown one.
  const character = shownCharacter(checklist, null);
  return character && (character.official?.region ?? regionOfServer(character.server));
}
