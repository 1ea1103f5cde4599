import { holdsWords, placeOfName, searchWords } from "../search";
import { type ItemKind, KINDS } from "./kinds";
import type { MapZone } from "./map-zone";
import { isPinCode, pinFromCode } from "./pin-code";
import type { MapRow } from "./rows";
import type { SearchEntry, SearchHit } from "./search-index";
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

/** A place to go to, a share code's spot, or what the words name. */
export function searchMap(
  index: readonly SearchEntry[],
  query: string,
  current: ZoneKey,
  zones: readonly MapZone[],
): MapHits {
  const hits = allHits(index, query.trim(), current, zones);
  return { hits: hits.slice(0, SEARCH_LIMIT), count: hits.length };
}

function allHits(
  index: readonly SearchEntry[],
  text: string,
  current: ZoneKey,
  zones: readonly MapZone[],
): SearchHit[] {
  if (isPinCode(text)) return [codeHit(text, current, zones)];
  if (text.length > LONGEST_QUERY) return [];
  const jump = jumpHit(text, current, zones);
  return jump ? [jump] : foundByWords(index, text, current);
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

function foundByWords(index: readonly SearchEntry[], text: string, current: ZoneKey): SearchHit[] {
  if (!/[\p{L}\d]/u.test(text)) return [];
  const words = searchWords(text);
  const found = index.flatMap(entry => {
    const score = scoreOf(entry, words);
    return score === null ? [] : { hit: entry.hit, score };
  });
  const zoneRank = (zone: ZoneKey) => (zone === current ? -1 : MAP_ZONES.indexOf(zone));
  return found
    .sort(
      (a, b) =>
        a.score - b.score ||
        classOf(a.hit) - classOf(b.hit) ||
        zoneRank(a.hit.zone) - zoneRank(b.hit.zone) ||
        placeOf(a.hit) - placeOf(b.hit) ||
        a.hit.title.localeCompare(b.hit.title) ||
        a.hit.sub.localeCompare(b.hit.sub),
    )
    .map(({ hit }) => hit);
}

/**
 * Lower is better: the title itself, its beginning, beginnings of its words, then what merely holds them;
 * null for none. Most of what a boss drops begins with his name: it comes after all that is called so.
 */
function scoreOf(
  { hit, title, names, text }: SearchEntry,
  words: readonly string[],
): number | null {
  if (!holdsWords(text, words)) return null;
  if (placeOfName(title, words) === 0) return 0;
  const isNamed = placeOfName(names, words) < 2;
  if (hit.kind === "item") return isNamed ? 3 : 4;
  if (title.startsWith(words.join(" "))) return 1;
  return isNamed ? 2 : 4;
}

function placeOf({ kind }: SearchHit): number {
  return kind in KINDS ? KINDS[kind as ItemKind].searchPlace : 0;
}

/** Markers and pins come first. */
function classOf({ kind }: SearchHit): number {
  return ["layer", "area", "item"].indexOf(kind);
}

export interface ZoneHits {
  readonly zone: ZoneKey;
  readonly hits: readonly SearchHit[];
}

/** The hits as they are listed: the current zone's first. */
export function hitsByZone(hits: readonly SearchHit[], current: ZoneKey): ZoneHits[] {
  const zones = [current, ...MAP_ZONES.filter(zone => zone !== current)];
  return zones
    .map(zone => ({ zone, hits: hits.filter(hit => hit.zone === zone) }))
    .filter(group => group.hits.length > 0);
}

/** The marker that a hit points at; null for a pin, and while its zone isn't there. */
export function rowOfHit({ rowId, zone }: SearchHit, zones: ZoneTable): MapRow | null {
  const file = zones[zone];
  if (!rowId || !file || file === "failed") return null;
  return file.rows.find(({ id }) => id === rowId) ?? null;
}
