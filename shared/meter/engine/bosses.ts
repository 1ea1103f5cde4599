import type { Being } from "./being";
import type { Fight } from "./fight";

/** Whether a monster is a boss, given the HP that make one. */
export function isBossMonster(being: Being, bossHp: number): boolean {
  // The name table flags some training dummies as bosses.
  if (being.npc?.dummy) return false;
  return being.npc?.boss || being.isTimed || being.bigHp >= bossHp;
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
