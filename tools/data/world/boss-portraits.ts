import { grouped } from "../../../shared/grouped";
import { INSTANCES } from "./instances";
import { NPCS, type Npc } from "./npcs";
import { oneWord } from "./slugs";

/** A boss whose portrait the publisher hands out itself. */
export interface BossPortrait {
  readonly npc: Npc;
  /** Its path among the database's pictures. */
  readonly path: string;
}

/** The last boss of every expedition and raid, in all its difficulties. */
export const BOSS_PORTRAITS: readonly BossPortrait[] = INSTANCES.filter(
  ({ category }) => category === "expedition" || category === "sanctuary",
).flatMap(({ place }) => {
  const bosses = grouped(
    NPCS.filter(npc => npc.place === place && npc.boss),
    ({ name }) => name,
  );
  const last = [...bosses.values()].at(-1) ?? [];
  return last.map(npc => ({
    npc,
    path: `npcs/ut_256_mob_${oneWord(npc.name).toLowerCase()}_01.webp`,
  }));
});
