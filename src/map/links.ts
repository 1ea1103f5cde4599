import { MAP_KINDS, type MapKind } from "../../shared/map/kinds";
import type { MapLinks, MapLinkTarget } from "../../shared/map/links";

/** The most markers that a link brings into the map. */
export const MAP_LINK_MAX_ROWS = 40;

/** The id of a shipped marker: "rift:0123456789ab", "pets:verteron:2100820". Never a pin's. */
const MAP_LINK_ROW_ID = /^[a-zA-Z]+:[a-z0-9-]{1,40}(:[0-9]{1,12})?$/;

/** The route that shows markers, or every marker of some kinds. */
export function mapLinkOf(target: MapLinkTarget): string {
  if ("kinds" in target) return `/map?kind=${target.kinds.join(",")}`;
  const zones = new Set(target.rows.map(([zone]) => zone));
  const ids = target.rows.map(([, id]) => encodeURIComponent(id)).join(",");
  return `/map${zones.size === 1 ? `/${[...zones][0]}` : ""}?row=${ids}`;
}

export function npcMapLink({ npc }: MapLinks, id: number | null): string | null {
  const row = id === null ? undefined : npc[id];
  return row ? mapLinkOf({ rows: [row] }) : null;
}

/** The id of the timer that says when an NPC is where its marker stands. */
export function npcTimer({ npc, timer }: MapLinks, id: number): string | null {
  const [, marker] = npc[id] ?? [];
  const isOfIt = (target: MapLinkTarget) =>
    "rows" in target && target.rows.some(([, row]) => row === marker);
  return Object.keys(timer).find(key => isOfIt(timer[key] as MapLinkTarget)) ?? null;
}

export function timerMapLink({ timer }: MapLinks, id: string): string | null {
  return timer[id] ? mapLinkOf(timer[id]) : null;
}

export function taskMapLink({ task }: MapLinks, id: string): string | null {
  return task[id] ? mapLinkOf(task[id]) : null;
}

export interface ReadLink {
  readonly rows: readonly string[];
  readonly kinds: readonly MapKind[];
}

/** What the query of the map's route asks for; both lists are empty when it is no link. */
export function readMapLink(query: string): ReadLink {
  const parameters = new URLSearchParams(query);
  const pieces = (name: string) =>
    parameters.getAll(name).flatMap(value => value.split(",").map(piece => piece.trim()));
  const rows = new Set(pieces("row").filter(piece => MAP_LINK_ROW_ID.test(piece)));
  const kinds = pieces("kind");
  return {
    rows: [...rows].slice(0, MAP_LINK_MAX_ROWS),
    kinds: MAP_KINDS.filter(kind => kinds.includes(kind)),
  };
}
