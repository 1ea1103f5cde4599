import { readShareCode, type ShareCodeKind, writeShareCode } from "../share-code";
import { pinLabel } from "./pins";
import { isMapZone, ZONE_CANVAS, type ZoneKey } from "./zones";

/** A place on the map that travels between players as a line of text. */
export interface SharedSpot {
  readonly zone: ZoneKey;
  readonly x: number;
  readonly y: number;
  /** May be empty. */
  readonly label: string;
}

const PIN_CODE: ShareCodeKind = {
  prefix: "VAEL2PIN:",
  version: 1,
  none: "That is not a map code.",
  unusable: "The code holds no spot on a map this app has.",
};

export function pinCode({ zone, x, y, label }: SharedSpot): string {
  const record = { v: PIN_CODE.version, zone, x: Math.round(x), y: Math.round(y), label };
  return writeShareCode(PIN_CODE.prefix, record);
}

/** Whether a text means to hold a code, readable or not. */
export function isPinCode(text: string): boolean {
  return text.includes(PIN_CODE.prefix);
}

export function pinFromCode(
  text: string,
): { readonly spot: SharedSpot } | { readonly error: string } {
  const read = readShareCode(text, PIN_CODE);
  if ("error" in read) return read;
  const { zone, x, y, label } = read.record;
  if (!isMapZone(zone) || !isOnCanvas(x, zone) || !isOnCanvas(y, zone)) {
    return { error: PIN_CODE.unusable };
  }
  return { spot: { zone, x: Math.round(x), y: Math.round(y), label: pinLabel(label) ?? "" } };
}

function isOnCanvas(value: unknown, zone: ZoneKey): value is number {
  return typeof value === "number" && value >= 0 && value <= ZONE_CANVAS[zone];
}
