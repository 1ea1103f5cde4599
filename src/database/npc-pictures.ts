import { loadOnce } from "../records/load-once";

/** Portraits for lists that name monsters here and there: their table is larger than a list's own code. */
export const NPC_PICTURES = loadOnce(() => import("../../shared/database/npcs/npc-pictures"));
