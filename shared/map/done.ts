import type { ChecklistCharacter } from "../checklist/types";
import type { Instants } from "./instants";
import type { MapItem } from "./items";
import { COMPLETABLE_KINDS, type CompletableKind, isCompletable, KINDS } from "./kinds";
import { MAX_DONE_CHARACTERS } from "./marks";
import type { MapPatch, MapSettings } from "./settings";

const NOTHING_DONE: Instants = {};

/** When a character marked what done. */
export function doneMap({ done }: Pick<MapSettings, "done">, character: string | null): Instants {
  return (character !== null && done[character]) || NOTHING_DONE;
}

/** The id under which an item's mark is kept: an entrance shares that of its sealed dungeon. */
export function doneKeyOf(item: MapItem): string | null {
  if (item.kind === "dungeon") return item.facts.seal ?? null;
  return isCompletable(item.kind) ? item.id : null;
}

export function isDone(item: MapItem, done: Instants): boolean {
  const key = doneKeyOf(item);
  return key !== null && done[key] !== undefined;
}

export interface DoneProgress {
  readonly kind: CompletableKind;
  readonly label: string;
  readonly done: number;
  readonly total: number;
}

/** How much of each kind is done; kinds that the zone lacks are left out. */
export function doneProgress(items: readonly MapItem[], done: Instants): DoneProgress[] {
  return COMPLETABLE_KINDS.flatMap(kind => {
    const all = items.filter(item => item.kind === kind);
    if (all.length === 0) return [];
    const { label } = KINDS[kind].done;
    return { kind, label, done: all.filter(item => isDone(item, done)).length, total: all.length };
  });
}

/** The change that marks an item done, or takes the mark back; null for what can't be done. */
export function doneTogglePatch(
  item: MapItem,
  character: string,
  mark: boolean,
  now: number,
  kept: Pick<MapSettings, "done">,
  characters: readonly Pick<ChecklistCharacter, "key">[],
): MapPatch | null {
  const key = doneKeyOf(item);
  if (key === null) return null;
  const done = { [character]: { [key]: mark ? now : null } };
  const leaver = mark ? placeToFree(kept.done, character, characters) : null;
  return leaver === null ? { done } : { forget: [leaver], done };
}

/**
 * Only so many characters can have marks. One that has left the checklist gives its place to a new
 * one: the one that marked nothing for the longest time.
 */
function placeToFree(
  done: MapSettings["done"],
  character: string,
  characters: readonly Pick<ChecklistCharacter, "key">[],
): string | null {
  const marked = Object.keys(done);
  if (marked.length < MAX_DONE_CHARACTERS || marked.includes(character)) return null;
  const listed = new Set(characters.map(({ key }) => key));
  const lastMark = (key: string) => Math.max(...Object.values(done[key] ?? {}));
  const [oldest] = marked.filter(key => !listed.has(key)).sort((a, b) => lastMark(a) - lastMark(b));
  return oldest ?? null;
}
