/** `database/drops.json`: who drops what. */
export interface DropsChunk {
  readonly v: 1;
  /** The game's version that the figures belong to. */
  readonly build: string;
  /** When they were gathered, as an ISO instant. */
  readonly pulled: string;
  /** By name. One monster has a row for each place, difficulty and reward. */
  readonly monsters: readonly DropMonster[];
  /**
   * By item id: the place of a monster in `monsters`, its chance in percent, the next monster,
   * its chance, and so on. Null where no chance is known.
   */
  readonly items: Readonly<Record<string, readonly (number | null)[]>>;
}

export type DropMonster = readonly [
  npcId: number | null,
  name: string,
  /** "Area, Zone", or a dungeon's name. */
  place: string | null,
  /** Null when the row holds for every difficulty. */
  difficulty: string | null,
  hidden: 0 | 1,
  /** What the chance belongs to when it is no kill: "Reward cube". */
  reward?: string,
];

/** `database/drops-bosses.json`: the monsters of the drops that count as bosses. */
export interface DropBosses {
  readonly v: 1;
  readonly ids: readonly number[];
}

/** One way in which an item drops. */
export interface DropSource {
  readonly item: number;
  readonly npcId: number | null;
  /** The monster's. */
  readonly name: string;
  readonly place: string | null;
  readonly difficulty: string | null;
  /** In percent. */
  readonly rate: number | null;
  /** What the chance belongs to when it is no kill. */
  readonly reward: string | null;
  readonly isBoss: boolean;
}
