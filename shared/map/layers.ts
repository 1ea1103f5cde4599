import type { MapIcons } from "./icons";

/** What a marker can mark, in the order in which a link's kinds are read. */
export const MAP_KINDS = [
  "kibelisk",
  "rift",
  "dungeon",
  "village",
  "fieldBoss",
  "abyssBoss",
  "elite",
  "cube",
  "trace",
  "seal",
  "stronghold",
  "battlefield",
  "gather",
  "pets",
  "quest",
] as const;
export type MapKind = (typeof MAP_KINDS)[number];

/** A kind, "pin", or one material or genus: `gather:Aria`, `pets:Feral`. */
export type LayerKey = string;

/** Every layer that can be switched on, in the one order in which lists of layers are kept. */
export function mapLayerKeys(icons: MapIcons): LayerKey[] {
  const wholeKinds = MAP_KINDS.filter(kind => !["gather", "pets", "quest"].includes(kind));
  const materials = Object.values(icons.families).flatMap(family =>
    [...family.materials].sort((a, b) => a.localeCompare(b)),
  );
  const genera = Object.keys(icons.kinds.pets?.marks ?? {});
  return [
    ...wholeKinds,
    ...materials.map(material => `gather:${material}`),
    ...genera.map(genus => `pets:${genus}`),
    "quest",
    "pin",
  ];
}
