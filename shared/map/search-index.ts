import { grouped } from "../grouped";
import { foldText } from "../search";
import { placesOf } from "./areas";
import { isPinItem, layerKeyOfItem, type MapItem, type PinItem } from "./items";
import { type ItemKind, KINDS } from "./kinds";
import type { LayerKey } from "./layers";
import type { MapZone } from "./map-zone";
import type { SharedSpot } from "./pin-code";
import type { MapRow } from "./rows";
import type { ZoneKey } from "./zones";

/** Something that the map's search found. */
export interface SearchHit {
  readonly key: string;
  readonly zone: ZoneKey;
  readonly title: string;
  /** The line under it; may be empty. */
  readonly sub: string;
  readonly kind: HitKind;
  /** The marker or pin that it points at. */
  readonly rowId?: string;
  /** Where to go. */
  readonly x?: number;
  readonly y?: number;
  readonly layer?: LayerKey;
  /** The spot that a share code holds. */
  readonly shared?: SharedSpot;
}

export type HitKind = ItemKind | "jump" | "code" | "layer" | "area" | "item";

/** A hit with what is compared, folded once for all searches. */
export interface SearchEntry {
  readonly hit: SearchHit;
  readonly title: string;
  /** The title with what else it is called. */
  readonly names: string;
  /** All that finds it. */
  readonly text: string;
}

export interface SearchZone {
  readonly zone: MapZone;
  readonly items: readonly MapItem[];
}

/** What bosses and elites on the map drop. */
export interface DroppedItem {
  readonly id: number;
  readonly name: string;
  /** Who drops it. */
  readonly rows: readonly MapRow[];
}

/** Everything that a search in words can find. */
export function buildSearchIndex(
  zones: readonly SearchZone[],
  dropped: readonly DroppedItem[],
): SearchEntry[] {
  return [
    ...zones.flatMap(({ zone, items }) => [
      ...items.flatMap(item => (isPinItem(item) ? pinEntry(item, zone) : (rowEntry(item) ?? []))),
      ...layerEntries(zone, items),
      ...areaEntries(zone),
    ]),
    ...dropped.flatMap(droppedEntries),
  ];
}

/** `more` are words that find it though nobody sees them. */
function entry(hit: SearchHit, more = ""): SearchEntry {
  const title = foldText(hit.title);
  const names = `${title} ${foldText(more)}`;
  return { hit, title, names, text: `${names} ${foldText(hit.sub)}` };
}

function pinEntry({ id, zone, x, y, name }: PinItem, { name: zoneName }: MapZone): SearchEntry {
  const sub = `My pin · ${zoneName}`;
  const title = name || "My pin";
  return entry({ key: `pin:${id}`, zone, title, sub, kind: "pin", rowId: id, x, y });
}

/** Null for what has no name: it is found through its layer. */
function rowEntry(row: MapRow): SearchEntry | null {
  const { id, kind, zone, x, y, name } = row;
  const place = { key: id, zone, kind, rowId: id, x, y };
  if (row.kind === "gather") return null;
  if (row.kind === "pets") {
    const { monster, pet } = row.facts;
    const sub = `Pet: ${pet.name} · ${pet.category}`;
    return entry({ ...place, title: monster, sub }, pet.name);
  }
  if (!name) return null;
  const sub = [KINDS[kind].label, row.facts.area].filter(Boolean).join(" · ");
  return entry({ ...place, title: name, sub }, "pet" in row.facts ? row.facts.pet?.name : "");
}

/** Kinds and materials that the zone has; pets are found one by one. */
function layerEntries({ key: zone, name }: MapZone, items: readonly MapItem[]): SearchEntry[] {
  const found = items.flatMap(item => (isPinItem(item) || item.kind === "pets" ? [] : item));
  return [...grouped(found, layerKeyOfItem)].map(([layer, rows]) => {
    const [first] = rows;
    const hit = { key: `layer:${zone}:${layer}`, zone, kind: "layer", layer } as const;
    if (first.kind !== "gather") {
      const sub = `${rows.length} in ${name}`;
      const title = KINDS[first.kind].plural;
      return entry({ ...hit, title, sub }, KINDS[first.kind].label);
    }
    const nodes = rows.length === 1 ? "gathering node" : "gathering nodes";
    const sub = `${rows.length} ${nodes} in ${name}`;
    return entry({ ...hit, title: first.facts.material, sub }, "gathering");
  });
}

function areaEntries(zone: MapZone): SearchEntry[] {
  return placesOf(zone).map(({ key, name, label: [x, y] }) =>
    entry({
      key: `area:${zone.key}:${key}`,
      zone: zone.key,
      title: name,
      sub: `Area · ${zone.name}`,
      kind: "area",
      x,
      y,
    }),
  );
}

/** Without who drops it: searching for a boss would list all that he drops. */
function droppedEntries({ id, name, rows }: DroppedItem): SearchEntry[] {
  const title = foldText(name);
  return rows.map(row => ({
    hit: {
      key: `item:${id}:${row.id}`,
      zone: row.zone,
      title: name,
      sub: `Dropped by ${row.name ?? KINDS[row.kind].label}`,
      kind: "item",
      rowId: row.id,
      x: row.x,
      y: row.y,
    },
    title,
    names: title,
    text: title,
  }));
}
