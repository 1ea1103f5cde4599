import type { Being } from "./being";
import { mainBoss } from "./bosses";
import type { Moment } from "./clock";
import type { EngagedEnemy, Fight } from "./fight";

/** A combat flag that comes sooner after a death or a retreat than this is a corpse's. */
const CORPSE_SECONDS = 5;
const LOW_HP = 0.9;
const RESET_HP = 0.95;

/** A message spoke of somebody who may be an enemy of the fight. */
export function touch(fight: Fight, being: Being, now: number): void {
  const enemy = fight.engaged.get(being);
  if (enemy) enemy.last = now;
}

/** An enemy and the user's side hit each other. */
export function engage(fight: Fight, being: Being, now: number): void {
  const enemy = fight.engaged.get(being);
  if (enemy) {
    enemy.last = now;
    standUp(enemy, being);
  } else {
    fight.engaged.set(being, { last: now, down: null });
  }
}

/** An enemy died or left combat. */
export function fall(fight: Fight, being: Being, moment: Moment): void {
  const enemy = fight.engaged.get(being);
  if (enemy) enemy.down ??= moment;
}

/** The game says that somebody is in combat. `isEnemy` tells whether an unengaged one counts. */
export function keepOpen(fight: Fight, being: Being, isEnemy: boolean, now: number): void {
  const enemy = fight.engaged.get(being);
  if (!enemy && !isEnemy) return;
  const fell = Math.max(being.diedAt ?? -Infinity, enemy?.down?.at ?? -Infinity);
  if (now - fell < CORPSE_SECONDS) return;
  if (enemy) standUp(enemy, being);
  fight.keptAt = now;
}

/** Whether the main boss is back at full HP: the party fell, or it walked home. */
export function isReset(fight: Fight, boss: Being, hp: number): boolean {
  if (!fight.bosses.has(boss) || boss.bigHp === 0) return false;
  if (hp < LOW_HP * boss.bigHp) fight.low.add(boss);
  return hp >= RESET_HP * boss.bigHp && fight.low.has(boss) && mainBoss(fight) === boss;
}

function standUp(enemy: EngagedEnemy, being: Being): void {
  if (!being.isCorpse) enemy.down = null;
}
