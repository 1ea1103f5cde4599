import { type Area, KIBELISKS, type Site } from "./areas";
import { markerId } from "./ids";
import type { Instance } from "./instances";
import { lookUp } from "./look-up";

/**
 * The ids of markers, for whatever names one without knowing where it lies. Those of quests and
 * monsters stand with them.
 */
export function siteMarker(
  kind: "kibelisk" | "village" | "stronghold" | "battlefield",
  { name, area }: Site,
): string {
  return markerId(kind, area.zone, name ?? area.name);
}

const stoneNamed = lookUp("kibelisk", KIBELISKS, site => site.name ?? "");
export const kibeliskMarker = (name: string): string => siteMarker("kibelisk", stoneNamed(name));

export function sealMarker({ name }: Instance, { zone, name: area }: Area): string {
  return markerId("seal", zone, name, area);
}

/** The entrances that the checklist's expedition tasks lead to; these had their ids first. */
const FROZEN: Readonly<Record<string, string>> = {
  "verteron Krao Cave": "7fdbcab4831b",
  "verteron Draupnir": "0b1031a2054e",
  "verteron Urugugu Canyon": "50f0b047ba19",
  "verteron Fire Temple": "ad0f0ec5757b",
  "altgard Krao Cave": "26c58c1e25ec",
  "altgard Draupnir": "bece80547443",
  "altgard Urugugu Canyon": "344b609a7d2e",
  "altgard Fire Temple": "b743f9e7678b",
};

export function isFirstGate(marker: string): boolean {
  return Object.values(FROZEN).some(id => marker === `dungeon:${id}`);
}

export function entranceMarker(instance: Instance, area: Area): string {
  const { name, kind } = instance;
  const { zone } = area;
  const frozen = kind === "party" && FROZEN[`${zone} ${name}`];
  return frozen ? `dungeon:${frozen}` : markerId("dungeon", zone, kind, name, area.name);
}
