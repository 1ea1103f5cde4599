import { firstOfEachId, isRecord, oneLine } from "../untrusted";
import { instant } from "./instants";
import { isMapZone, ZONE_CANVAS, type ZoneKey } from "./zones";

/** A place that the user marked. */
export interface MapPin {
  readonly id: string;
  readonly zone: ZoneKey;
  /** Canvas pixels, to one decimal. */
  readonly x: number;
  readonly y: number;
  /** May be empty. */
  readonly label: string;
  readonly at: number;
}

const PIN_ID = /^pin-[0-9a-f]{8}$/;
export const MAX_PINS = 100;
export const PIN_LABEL_MAX = 40;

/** The valid pins of a list, the first of each id. */
export function readPins(sent: readonly unknown[]): MapPin[] {
  return [...firstOfEachId(sent, readPin, MAX_PINS).values()];
}

function readPin(sent: unknown): MapPin | null {
  if (!isRecord<MapPin>(sent) || !isMapZone(sent.zone)) return null;
  const { id, zone } = sent;
  if (typeof id !== "string" || !PIN_ID.test(id)) return null;
  const x = onCanvas(sent.x, zone);
  const y = onCanvas(sent.y, zone);
  const label = pinLabel(sent.label ?? "");
  const at = instant(sent.at);
  if (x === null || y === null || label === null || at === null) return null;
  return { id, zone, x, y, label, at };
}

export function onCanvas(value: unknown, zone: ZoneKey): number | null {
  if (typeof value !== "number" || !(value >= 0 && value <= ZONE_CANVAS[zone])) return null;
  return Math.round(value * 10) / 10;
}

/** Free words on one line; null for anything but a text. */
export function pinLabel(value: unknown): string | null {
  if (typeof value !== "string") return null;
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what has to go
  const printable = value.replace(/[\u0000-\u001f\u007f]/g, " ");
  return oneLine(printable, PIN_LABEL_MAX);
}
