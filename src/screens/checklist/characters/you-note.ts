import { characterKey, characterOf, MAX_CHARACTERS } from "../../../../shared/checklist/characters";
import type { ChecklistSettings, PlayedCharacter } from "../../../../shared/checklist/types";

export interface YouNote {
  readonly words: string;
  /** The played character, where it can be added to the list. */
  readonly add: PlayedCharacter | null;
}

/** What is to be said of the character that the game names; null when it is in the list. */
export function checklistYouNote(
  settings: ChecklistSettings,
  you: PlayedCharacter | null,
  isLive: boolean,
): YouNote | null {
  if (!you) {
    const when = isLive ? "at your next zone-in" : "when the meter reads";
    return { words: `The game names your character ${when}`, add: null };
  }
  if (characterOf(settings, characterKey(you.server, you.name))) return null;
  const words = `${you.name} is not in the list`;
  return settings.characters.length < MAX_CHARACTERS
    ? { words, add: you }
    : { words: `${words}: it holds ${MAX_CHARACTERS} characters`, add: null };
}
