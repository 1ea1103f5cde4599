/** The regions of the game's servers, in the order every list shows them. */
export const REGIONS = [
  { id: "nae", name: "North America - East" },
  { id: "naw", name: "North America - West" },
  { id: "eu", name: "Europe" },
  { id: "la", name: "South America" },
  { id: "as", name: "Asia" },
] as const;

export type RegionId = (typeof REGIONS)[number]["id"];

export function isRegion(value: unknown): value is RegionId {
  return REGIONS.some(region => region.id === value);
}

/** An id outside the list names itself. */
export function regionName(id: string): string {
  return REGIONS.find(region => region.id === id)?.name ?? id;
}
