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
