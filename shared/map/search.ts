import { compareText } from "../database/list/compare-text";
import { holdsWords, placeOfName, searchWords } from "../search";
import { type ItemKind, KINDS } from "./kinds";
import type { MapZone } from "./map-zone";
import { isPinCode, pinFromCode } from "./pin-code";
import type { MapRow } from "./rows";
import type { HitKind, SearchEntry, SearchHit } from "./search-index";
import { positionWords } from "./words";
import type { ZoneTable } from "./zone-table";
import { MAP_ZONES, type ZoneKey } from "./zones";

const SEARCH_LIMIT = 60;
/** Nothing on the map has so long a name. */
const LONGEST_QUERY = 200;

export interface MapHits {
  /** The best, so many as are listed. */
  readonly hits: readonly SearchHit[];
  /** How many there are. */
  readonly count: number;
}

const NO_HITS: MapHits = { hits: [], count: 0 };

/** A place to go to, a share code's spot, or what the words name. */
export function searchMap(
  index: readonly SearchEntry[],
  query: string,
  current: ZoneKey,
  zones: readonly MapZone[],
): MapHits {
  const text = query.trim();
  if (isPinCode(text)) return { hits: [codeHit(text, current, zones)], count: 1 };
  if (text.length > LONGEST_QUERY) return NO_HITS;
  const jump = jumpHit(text, current, zones);
  return jump ? { hits: [jump], count: 1 } : foundByWords(index, text, current);
}

function codeHit(text: string, current: ZoneKey, zones: readonly MapZone[]): SearchHit {
  const read = pinFromCode(text);
  const hit = { key: "code", kind: "code" } as const;
  if ("error" in read) return { ...hit, zone: current, title: read.error, sub: "" };
  const { zone, x, y, label } = read.spot;
  const zoneName = zones.find(({ key }) => key === zone)?.name ?? zone;
  const sub = `From a code · ${positionWords(zoneName, x, y)}`;
  return { ...hit, zone, title: label || "A shared spot", sub, x, y, shared: read.spot };
}

/** "1200, 3400", or "altgard 1200 3400"; null for any other text and for a place off the map. */
function jumpHit(text: string, current: ZoneKey, zones: readonly MapZone[]): SearchHit | null {
  const jump = parseJump(text, zones);
  const zone = jump && zones.find(({ key }) => key === (jump.zone ?? current));
  if (!zone || jump.x > zone.canvas.width || jump.y > zone.canvas.height) return null;
  const { x, y } = jump;
  const title = `Go to ${Math.round(x)}, ${Math.round(y)}`;
  return { key: "jump", zone: zone.key, title, sub: zone.name, kind: "jump", x, y };
}

export interface JumpTarget {
  /** Null when the text names no zone. */
  readonly zone: ZoneKey | null;
  readonly x: number;
  readonly y: number;
}

const JUMP = /^([a-z][a-z' ]*)?(\d{1,5}(?:\.\d+)?)(?:\s*,\s*|\s+)(\d{1,5}(?:\.\d+)?)$/i;

function parseJump(text: string, zones: readonly MapZone[]): JumpTarget | null {
  const [, word, x, y] = JUMP.exec(text.trim()) ?? [];
  if (x === undefined || y === undefined) return null;
  const place = { x: Number(x), y: Number(y) };
  if (word === undefined) return { zone: null, ...place };
  const named = word.trim().toLowerCase();
  const zone = zones.find(({ key, name }) => key === named || name.toLowerCase() === named);
  return zone ? { zone: zone.key, ...place } : null;
}

function foundByWords(index: readonly SearchEntry[], text: string, current: ZoneKey): MapHits {
  if (!/[\p{L}\d]/u.test(text)) return NO_HITS;
  const words = searchWords(text);
  const byScore: SearchHit[][] = [[], [], [], []];
  for (const entry of index) {
    if (holdsWords(entry.text, words)) byScore[scoreOf(entry, words)]?.push(entry.hit);
  }
  const zoneRank = (zone: ZoneKey) => (zone === current ? -1 : MAP_ZONES.indexOf(zone));
  const compare = (a: SearchHit, b: SearchHit) =>
    classOf(a) - classOf(b) ||
    zoneRank(a.zone) - zoneRank(b.zone) ||
    placeOf(a) - placeOf(b) ||
    compareText(a.title, b.title) ||
    compareText(a.sub, b.sub);
  const hits: SearchHit[] = [];
  for (const alike of byScore) {
    // Two letters find thousands, and most of them are never listed.
    if (hits.length < SEARCH_LIMIT) hits.push(...alike.sort(compare));
  }
  return { hits: hits.slice(0, SEARCH_LIMIT), count: byScore.flat().length };
}

/** Lower is better: the title itself, its beginning, beginnings of names, then what merely holds the words. */
function scoreOf({ title, names }: SearchEntry, words: readonly string[]): number {
  if (placeOfName(title, words) === 0) return 0;
  if (title.startsWith(words.join(" "))) return 1;
  return placeOfName(names, words) < 2 ? 2 : 3;
}

function placeOf({ kind }: SearchHit): number {
  return kind in KINDS ? KINDS[kind as ItemKind].searchPlace : 0;
}

const LATER_KINDS: readonly HitKind[] = ["layer", "area", "item"];

/** Markers and pins come first. */
function classOf({ kind }: SearchHit): number {
  return LATER_KINDS.indexOf(kind);
}

export interface ZoneHits {
  readonly zone: ZoneKey;
  readonly hits: readonly SearchHit[];
}

/** The hits as they are listed: the current zone's first. */
export function hitsByZone(hits: readonly SearchHit[], current: ZoneKey): ZoneHits[] {
  const zones = new Set([current, ...MAP_ZONES]);
  return [...zones]
    .map(zone => ({ zone, hits: hits.filter(hit => hit.zone === zone) }))
    .filter(group => group.hits.length > 0);
}

/** The marker that a hit points at; null for a pin, and while its zone isn't there. */
export function rowOfHit({ rowId, zone }: SearchHit, zones: ZoneTable): MapRow | null {
  const file = zones[zone];
  if (!rowId || !file || file === "failed") return null;
  return file.rows.find(({ id }) => id === rowId) ?? null;
}
