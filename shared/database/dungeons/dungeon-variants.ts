import { remembered } from "../../remembered";
import type { DungeonRecord } from "./dungeons";

/** Which dungeon a variant's id belongs to. */
export const dungeonByVariant = remembered(
  (dungeons: readonly DungeonRecord[]): ReadonlyMap<number, DungeonRecord> =>
    new Map(dungeons.flatMap(dungeon => dungeon.variants.map(({ id }) => [id, dungeon] as const))),
);
