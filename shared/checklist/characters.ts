import { HOUR } from "../units";
import { isWhole, oneLine, recordOf } from "../untrusted";
import type { ChecklistCharacter, ChecklistSettings, PlayedCharacter } from "./types";

export const MAX_CHARACTERS = 20;
/** Of characters and of own tasks. */
export const NAME_MAX = 40;
export const SERVER_MIN = 1000;
export const SERVER_MAX = 9999;

/** What names a character everywhere: "1302:Ysolde". */
export function characterKey(server: number, name: string): string {
  return `${server}:${name}`;
}

/** Folded to one line; null when it is empty or too long. */
export function nameFrom(sent: unknown): string | null {
  const name = oneLine(sent, Number.POSITIVE_INFINITY);
  return name !== "" && name.length <= NAME_MAX ? name : null;
}

/** Which character an untrusted record means. */
export function whoFrom(sent: unknown): PlayedCharacter | null {
  const { name: typed, server } = recordOf<PlayedCharacter>(sent);
  const name = nameFrom(typed);
  return name !== null && isWhole(server, SERVER_MIN, SERVER_MAX) ? { name, server } : null;
}

/** The game holds names apart only by their letters, not by their case. */
export function isSameName(one: string, other: string): boolean {
  return one.toLocaleLowerCase("en-US") === other.toLocaleLowerCase("en-US");
}

/** The listed character that a name and server mean. */
export function sameCharacter(
  list: readonly ChecklistCharacter[],
  { name, server }: PlayedCharacter,
): ChecklistCharacter | null {
  return meantCharacter(list, characterKey(server, name));
}

/** The listed character that a key means, though its name may be written in another case. */
export function meantCharacter(
  list: readonly ChecklistCharacter[],
  key: string,
): ChecklistCharacter | null {
  return (
    list.find(character => character.key === key) ??
    list.find(character => isSameName(character.key, key)) ??
    null
  );
}

export function characterOf(
  settings: Pick<ChecklistSettings, "characters">,
  key: string | null,
): ChecklistCharacter | null {
  return settings.characters.find(character => character.key === key) ?? null;
}

/** Server by server in the order of the list, each server's main character first. */
export function chipOrder(characters: readonly ChecklistCharacter[]): ChecklistCharacter[] {
  const servers = [...new Set(characters.map(({ server }) => server))];
  return servers.flatMap(server => {
    const there = characters.filter(character => character.server === server);
    return [...there.filter(({ main }) => main), ...there.filter(({ main }) => !main)];
  });
}

/** The settings with another record in a character's place. */
export function withCharacter(
  settings: ChecklistSettings,
  old: ChecklistCharacter,
  character: ChecklistCharacter,
): ChecklistSettings {
  const characters = settings.characters.map(one => (one === old ? character : one));
  return { ...settings, characters };
}

/**
 * The official site shows a character as it was some while ago: within that long of having been played,
 * the game knows better.
 */
const SITE_LAGS_MS = HOUR;

/** The class as the game last said, else as the official site did. */
export function classOf({ played, official }: ChecklistCharacter): string | null {
  return played?.className ?? official?.className ?? null;
}

export function levelOf(character: ChecklistCharacter): number | null {
  const [later, earlier] = readings(character);
  return later?.level ?? earlier?.level ?? null;
}

export function itemLevelOf(character: ChecklistCharacter): number | null {
  const [later, earlier] = readings(character);
  return later?.itemLevel ?? earlier?.itemLevel ?? null;
}

/** What game and site said, the later word first. */
function readings({ lastPlayed = 0, played, official }: ChecklistCharacter) {
  const isSiteLater = official !== undefined && official.matchedAt - lastPlayed > SITE_LAGS_MS;
  return isSiteLater ? [official, played] : [played, official];
}
