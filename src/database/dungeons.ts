import type { DbChunks } from "../../shared/database/chunks";
import { loadOnce } from "../records/load-once";

/** Every dungeon of the game. */
export const DUNGEONS = loadOnce(
  async () => (await import("#data/database/dungeons.json")).default as DbChunks["dungeons"],
);
