import { numberText } from "../../words/numbers";
import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { GatherKind, GatherRecord } from "./gathering";

const KIND_LABELS: Readonly<Record<GatherKind, string>> = {
  Od: "Odyle",
  Ore: "Ore",
  Gemstone: "Gems",
  Wood: "Wood",
  Herb: "Herbs",
  Cotton: "Cotton",
  Food: "Food",
  Fragment: "Fragments",
};

/** A kind that is new to the program reads as the game has it. */
export function gatherKindText(kind: GatherKind): string {
  return KIND_LABELS[kind] ?? kind;
}

export const NO_SPOT = "No Global spot known";

/** "Altgard 200 · Verteron 192 spots" */
export function gatherSpotsText({ zones }: GatherRecord): string {
  if (zones.length === 0) return NO_SPOT;
  const isOneSpot = zones.length === 1 && zones[0]?.spots === 1;
  const counts = zones.map(({ zone, spots }) => `${zoneName(zone)} ${numberText(spots)}`);
  return `${joined(...counts)} ${isOneSpot ? "spot" : "spots"}`;
}
