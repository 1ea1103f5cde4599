import { classOf, itemLevelOf, levelOf } from "../../shared/checklist/characters";
import { isPlayedNow } from "../../shared/checklist/own-characters";
import { ownServerWords, type ServerNames } from "../../shared/checklist/server-words";
import type { ChecklistCharacter, PlayedCharacter } from "../../shared/checklist/types";
import { DAY, HOUR, MINUTE } from "../../shared/units";
import { numberText } from "../../shared/words/numbers";
import { dayTimeWords } from "../../shared/words/times";

export const NOT_FOUND_WORDS = "Not found on the official site";

/** When a character was last played, else when its list was last ticked. */
export function characterNote(
  character: ChecklistCharacter,
  you: PlayedCharacter | null,
  now: number,
  clock12: boolean,
): string {
  if (isPlayedNow(character, you)) return "Playing now";
  const { lastPlayed, states, charges } = character;
  if (lastPlayed !== undefined) return `Last played ${dayTimeWords(lastPlayed, now, clock12)}`;
  const ticks = [...Object.values(states), ...Object.values(charges)].map(({ at }) => at);
  if (ticks.length === 0) return "Nothing ticked yet";
  return `Last tick ${dayTimeWords(Math.max(...ticks), now, clock12)}`;
}

/** played 3 h ago */
export function playedAgoWords(instant: number, now: number): string {
  const ago = Math.max(0, now - instant);
  if (ago < 2 * MINUTE) return "played just now";
  if (ago < HOUR) return `played ${Math.round(ago / MINUTE)} min ago`;
  if (ago < DAY) return `played ${Math.round(ago / HOUR)} h ago`;
  return `played ${Math.round(ago / DAY)} d ago`;
}

/** Lv 65 Sorcerer · Nerivane (EU) */
export function characterLine(character: ChecklistCharacter, names: ServerNames): string {
  const server = ownServerWords(character, names);
  const who = levelClassWords(character);
  return who === null ? server : `${who} · ${server}`;
}

export function itemLevelWords(character: ChecklistCharacter): string | null {
  const itemLevel = itemLevelOf(character);
  return itemLevel === null ? null : `Item level ${numberText(itemLevel)}`;
}

/** How the search on the official site went: "asking" until it has answered. */
export type MatchState = "matched" | "missing" | "asking";

export function matchState({ official, missedAt }: ChecklistCharacter): MatchState {
  if (official) return "matched";
  return missedAt === undefined ? "asking" : "missing";
}

/** Where the Checklist tab leads on to the official site. */
export function matchHint(state: MatchState, isShown: boolean): string | null {
  if (state === "asking") return null;
  if (!isShown) {
    const action = state === "matched" ? "Character Look Up" : "Try again";
    return `Pick it, then ${action} from its card.`;
  }
  return state === "matched"
    ? "Character Look Up opens from its card below."
    : "Try again from its card below.";
}

function levelClassWords(character: ChecklistCharacter): string | null {
  const level = levelOf(character);
  const words = [level === null ? null : `Lv ${level}`, classOf(character)];
  return words.filter(word => word !== null).join(" ") || null;
}
