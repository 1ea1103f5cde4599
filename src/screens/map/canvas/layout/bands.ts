import type { ItemKind } from "../../../../../shared/map/kinds";

/** How close the map is looked at, which decides the size and the grouping of its markers. */
export type Band = "far" | "mid" | "near";

/** Zoom steps above the fit zoom. */
const MID_FROM = 0.5;
const NEAR_FROM = 1.5;
const TOLERANCE = 1e-6;
/** So few markers need no counts in place of them. */
const FEW_SHOWN = 40;

/** The side of a marker's plate, in screen pixels. */
export const PLATE_PX: Readonly<Record<Band, number>> = { far: 24, mid: 20, near: 28 };

export function bandOf(stepsIn: number, shown = Number.POSITIVE_INFINITY): Band {
  if (stepsIn >= NEAR_FROM - TOLERANCE) return "near";
  return stepsIn >= MID_FROM - TOLERANCE || shown <= FEW_SHOWN ? "mid" : "far";
}

/** Who draws above the others, stands for a cluster and gets the room for a name. */
export const KIND_PRIORITY: Readonly<Record<ItemKind, number>> = {
  pin: 950,
  rift: 900,
  abyssBoss: 900,
  fieldBoss: 800,
  kibelisk: 700,
  village: 650,
  dungeon: 600,
  seal: 500,
  stronghold: 500,
  elite: 400,
  battlefield: 300,
  cube: 200,
  quest: 150,
  trace: 100,
  gather: 0,
  pets: 0,
};

/** Their names show earlier, and may cover the plates of low kinds. */
const NAMED_KINDS: ReadonlySet<ItemKind> = new Set([
  "kibelisk",
  "rift",
  "dungeon",
  "village",
  "fieldBoss",
  "abyssBoss",
  "elite",
  "pin",
]);

const LOW_KINDS: ReadonlySet<ItemKind> = new Set(["cube", "trace", "gather", "pets", "quest"]);

/** Those that stand in crowds, and are grouped by their layer first. */
const GROUPED_KINDS: ReadonlySet<ItemKind> = new Set([
  "gather",
  "pets",
  "cube",
  "trace",
  "elite",
  "quest",
]);

export const isNamedKind = (kind: ItemKind) => NAMED_KINDS.has(kind);
export const isLowKind = (kind: ItemKind) => LOW_KINDS.has(kind);
export const isGroupedKind = (kind: ItemKind) => GROUPED_KINDS.has(kind);

export function showsName(band: Band, kind: ItemKind): boolean {
  return band === "near" || (band === "mid" && isNamedKind(kind));
}

/** Equal ones are decided by their names. */
export function topKind(kinds: Iterable<ItemKind>): ItemKind | "" {
  let top: ItemKind | "" = "";
  for (const kind of kinds) {
    const lead = top === "" ? 1 : KIND_PRIORITY[kind] - KIND_PRIORITY[top];
    if (lead > 0 || (lead === 0 && kind < top)) top = kind;
  }
  return top;
}
