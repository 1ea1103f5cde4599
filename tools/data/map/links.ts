import { MAP_KINDS } from "../../../shared/map/kinds";
import type { MapLinks, MapLinkTarget, MarkerRef } from "../../../shared/map/links";
import type { MapRow } from "../../../shared/map/rows";
import { isFirstGate } from "../world/markers";

/** More places than that are told by their kinds. */
const MOST_ROWS = 8;

/** Which monsters, timers and tasks have a place on the map. */
export function linksOf(rows: readonly MapRow[]): MapLinks {
  const npc: Record<string, MarkerRef> = {};
  const timers = new Map<string, MapRow[]>();
  const tasks = new Map<string, MapRow[]>();
  for (const row of rows) {
    // The first marker of a monster is the one that its links lead to.
    if ("npc" in row.facts) npc[row.facts.npc] ??= [row.zone, row.id];
    if (row.links.timer) add(timers, row.links.timer, row);
    if (!isFurtherGate(row)) {
      for (const task of row.links.checklist ?? []) add(tasks, task, row);
    }
  }
  return {
    note: "Made from the zones' markers, never by hand: which monster, timer and task has a place on the map.",
    npc,
    timer: targetsOf(timers),
    task: targetsOf(tasks),
  };
}

/** A task leads to the four expeditions that both factions begin with, and not to every party dungeon. */
function isFurtherGate(row: MapRow): boolean {
  return row.kind === "dungeon" && row.facts.type === "party" && !isFirstGate(row.id);
}

function add(places: Map<string, MapRow[]>, key: string, row: MapRow): void {
  places.set(key, [...(places.get(key) ?? []), row]);
}

function targetsOf(places: ReadonlyMap<string, readonly MapRow[]>): Record<string, MapLinkTarget> {
  return Object.fromEntries(
    [...places]
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([key, rows]) => {
        const kinds = MAP_KINDS.filter(kind => rows.some(row => row.kind === kind));
        return [key, rows.length > MOST_ROWS ? { kinds } : { rows: rows.map(refOf) }];
      }),
  );
}

function refOf({ zone, id }: MapRow): MarkerRef {
  return [zone, id];
}
