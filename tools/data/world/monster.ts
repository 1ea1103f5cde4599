import type { NpcCategory } from "../../../shared/database/npcs/npcs";
import type { Area } from "./areas";
import type { Instance, Variant } from "./instances";
import type { Npc } from "./npcs";
import type { Pet } from "./pets";

/** An NPC with what the world says of it. What it drops stands in `drops.ts`. */
export interface Monster extends Npc {
  /** The kind of dungeon that a boss belongs to; null in the open world, and for everybody else. */
  readonly category: NpcCategory | null;
  /** Null where nobody knows it. */
  readonly level: number | null;
  /** Null outside the open zones. */
  readonly area: Area | null;
  /** Null outside dungeons. */
  readonly instance: Instance | null;
  /** The map of its dungeon that it stands in. */
  readonly variant: Variant | null;
  /** The pet that it gives. */
  readonly pet: Pet | null;
}
