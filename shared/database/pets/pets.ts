import type { PetGenusKey, PetGenusWord } from "../../catalog/pet-genera";
import type { MapRowRef } from "../../map/rows";
import type { ZoneOfOrigin } from "../words/zone-names";

export interface PetRecord {
  readonly id: number;
  readonly name: string;
  /** The game's own key: "BlackDragon_01". */
  readonly key: string;
  readonly genus: PetGenusWord;
  readonly genusKey: PetGenusKey;
  /** Its portrait among the database's pictures. */
  readonly pic: string | null;
  /** The ids of the soul items that give it. */
  readonly souls: readonly number[];
  /** By rising id; a monster gives one pet only. */
  readonly monsters: readonly PetMonster[];
  /** Where these stand, the zone with the most spots first. */
  readonly zones: readonly ZoneOfOrigin[];
  /** A marker for each of its monsters whose zone shows them. */
  readonly map: readonly MapRowRef[];
  readonly unconfirmed?: string;
}

export interface PetMonster {
  /** Its NPC id. */
  readonly id: number;
  readonly name: string | null;
  readonly zones: readonly MonsterZone[];
  /** Its spots outside the zones of the map. */
  readonly elsewhere: number;
}

export interface MonsterZone {
  readonly zone: ZoneOfOrigin;
  /** How many spots it has there. */
  readonly points: number;
}

export interface PetsExtra {
  readonly genera: readonly PetGenus[];
}

export interface PetGenus {
  readonly key: PetGenusKey;
  readonly word: PetGenusWord;
  /** The stats that pets of this genus give. */
  readonly stats: readonly string[];
}
