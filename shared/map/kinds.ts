import type { MapItem } from "./items";
import type { LayerKey, MapKind } from "./layers";

/** A kind of marker, or a pin of the player's own. */
export type ItemKind = MapKind | "pin";

export const MAP_KIND_LABELS: Readonly<Record<ItemKind, string>> = {
  kibelisk: "Kibelisk",
  rift: "Spacetime rift",
  dungeon: "Dungeon entrance",
  village: "Village",
  fieldBoss: "Field boss",
  abyssBoss: "Abyss boss",
  elite: "Elite monster",
  cube: "Hidden cube spot",
  trace: "Empyrean trace",
  seal: "Sealed dungeon",
  stronghold: "Stronghold",
  battlefield: "Battlefield",
  gather: "Gathering node",
  pets: "Pet spawn",
  quest: "Quest",
  pin: "My pin",
};

/** Also the names of their layers. */
export const MAP_KIND_PLURALS: Readonly<Record<ItemKind, string>> = {
  kibelisk: "Kibelisks",
  rift: "Spacetime rifts",
  dungeon: "Dungeons",
  village: "Villages",
  fieldBoss: "Field bosses",
  abyssBoss: "Abyss bosses",
  elite: "Elites",
  cube: "Hidden cubes",
  trace: "Empyrean traces",
  seal: "Sealed dungeons",
  stronghold: "Strongholds",
  battlefield: "Battlefields",
  gather: "Gathering",
  pets: "Pets",
  quest: "Quests",
  pin: "My pins",
};

/** The kinds that a character can have done, in the order of the zone's progress. */
export const COMPLETABLE_KINDS = ["seal", "stronghold", "trace", "cube"] as const;
export type CompletableKind = (typeof COMPLETABLE_KINDS)[number];

export function isCompletable(kind: ItemKind): kind is CompletableKind {
  return (COMPLETABLE_KINDS as readonly ItemKind[]).includes(kind);
}

/** While sealed dungeons are shown, the marker of one stands for its entrance too. */
export function sealHides(item: MapItem, shown: ReadonlySet<LayerKey>): boolean {
  return item.kind === "dungeon" && item.facts.seal !== undefined && shown.has("seal");
}
