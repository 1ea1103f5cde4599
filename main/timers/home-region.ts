import { regionOfServer } from "../../shared/checklist/server-regions";
import type { ChecklistSettings } from "../../shared/checklist/types";
import type { RegionId } from "../../shared/regions";

/**
 * The region of the character that was played last, or else is listed first; null while none is known.
 * A look at another one's list moves no alert.
 */
export function homeRegion({ characters }: ChecklistSettings): RegionId | null {
  const [character] = characters.toSorted((a, b) => (b.lastPlayed ?? 0) - (a.lastPlayed ?? 0));
  return character ? (character.official?.region ?? regionOfServer(character.server)) : null;
}
