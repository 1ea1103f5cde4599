import type { LayerKey } from "./layers";
import type { MapPin } from "./pins";
import type { MapRow } from "./rows";
import type { ZoneKey } from "./zones";

/** What the page puts on the map: a shipped marker, a pin of the player or the temporary spot. */
export type MapItem = MapRow | PinItem;

export interface PinItem {
  readonly id: string;
  readonly kind: "pin";
  readonly zone: ZoneKey;
  readonly x: number;
  readonly y: number;
  /** The pin's words; may be empty. */
  readonly name: string;
  /** When it was made. */
  readonly at: number;
  /** The one spot that was looked up or shared, and isn't kept. */
  readonly temporary?: true;
}

/** The id of the temporary spot. */
export const SPOT_ID = "spot";

export function isPinItem(item: MapItem): item is PinItem {
  return item.kind === "pin";
}

export function layerKeyOfItem(item: MapItem): LayerKey {
  if (item.kind === "gather") return `gather:${item.facts.material}`;
  return item.kind === "pets" ? `pets:${item.facts.pet.category}` : item.kind;
}

/** A zone's pins as items, in their kept order. */
export function pinItems(pins: readonly MapPin[], zone: ZoneKey): PinItem[] {
  return pins
    .filter(pin => pin.zone === zone)
    .map(({ label, ...pin }) => ({ ...pin, kind: "pin", name: label }));
}

/** The schedule's timer that a marker leans on. */
export function timerOf(item: MapItem): string | null {
  return isPinItem(item) ? null : (item.links.timer ?? null);
}
