import { monsterIconUrl } from "../../pictures";
import { npcPictureSrc } from "../npcs/npc-pictures";
import type { NightmareBoss } from "./bosses";
import type { DungeonBoss, DungeonRecord } from "./dungeons";

export function portraitOf({ ids, name }: Pick<DungeonBoss, "ids" | "name">): string | null {
  return npcPictureSrc(ids[0] ?? null, name);
}

/** A Nightmare boss has a picture of its own. */
export function bossPicture(boss: NightmareBoss): string | null {
  return boss.monsterIcon === null ? portraitOf(boss) : monsterIconUrl(boss.monsterIcon);
}

/** The portrait of the first boss that has one. */
export function dungeonPicture({ bosses }: DungeonRecord): string | null {
  for (const boss of bosses) {
    const portrait = portraitOf(boss);
    if (portrait) return portrait;
  }
  return null;
}
