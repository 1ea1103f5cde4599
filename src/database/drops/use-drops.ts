import type { DropBosses, DropsChunk } from "../../../shared/database/drops/drops";
import {
  type DropsIndex,
  type DropsOf,
  makeDropsIndex,
  noDrops,
} from "../../../shared/database/drops/drops-index";
import { loadOnce, useLoaded } from "../../records/load-once";
import { NPC_PICTURES } from "../npc-pictures";

const source = loadOnce(async (): Promise<DropsIndex> => {
  const [drops, bosses] = await Promise.all([
    import("#data/database/drops.json"),
    import("#data/database/drops-bosses.json"),
    // Or each drop would show its letter first.
    NPC_PICTURES.load(),
  ]);
  return makeDropsIndex(drops.default as DropsChunk, bosses.default as DropBosses);
});

export const loadDropsIndex = source.load;

/** Null while they load, and when they can't be had: then everything shows without them. */
export function useDropsIndex(): DropsIndex | null {
  const index = useLoaded(source);
  return index === "failed" ? null : index;
}

/** Who drops an item's copies: `dropsOf([id])`. Nobody until that is known. */
export function useDropsOf(): DropsOf {
  return useDropsIndex()?.of ?? noDrops;
}
