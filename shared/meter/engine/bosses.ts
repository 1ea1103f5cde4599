import { isDummyName } from "../dummies";
import type { Being } from "./being";
import type { Fight } from "./fight";

/** Whether a monster is a boss, given the HP that make one. */
export function isBossMonster(being: Being, bossHp: number): boolean {
  // The name table flags some training dummies as bosses.
  if (isTrainingDummy(being)) return false;
  return being.npc?.boss === true || being.isTimed || being.bigHp >= bossHp;
}

export function isTrainingDummy({ npc }: Being): boolean {
  return npc !== null && (npc.dummy || isDummyName(npc.name));
}

/** The boss that took the most damage; the first one hit among equals. */
export function mainBoss(fight: Fight): Being | null {
  let main: Being | null = null;
  let most = -1;
  for (const boss of fight.bosses) {
    const damage = fight.counts.sums.get(boss)?.struck ?? 0;
    if (damage > most) {
      main = boss;
      most = damage;
    }
  }
  return main;
}
