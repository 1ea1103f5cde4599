import { type ItemKind, KINDS } from "../../../../../shared/map/kinds";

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

export const isNamedKind = (kind: ItemKind) => KINDS[kind].standing === "high";
export const isLowKind = (kind: ItemKind) => KINDS[kind].standing === "low";

export function showsName(band: Band, kind: ItemKind): boolean {
  return band === "near" || (band === "mid" && isNamedKind(kind));
}

/** Equal ones are decided by their names. */
export function topKind(kinds: Iterable<ItemKind>): ItemKind | "" {
  let top: ItemKind | "" = "";
  for (const kind of kinds) {
    const lead = top === "" ? 1 : KINDS[kind].priority - KINDS[top].priority;
    if (lead > 0 || (lead === 0 && kind < top)) top = kind;
  }
  return top;
}
