import type { FightTarget, HitPoints } from "../types";
import type { Being } from "./being";
import type { Counts } from "./counts";
import { hasNoRow, type ViewSources } from "./shown";

/** What took the most damage; a player or a summon only when nothing else took any. */
export function topTarget(parts: readonly Counts[]): Being | null {
  const uncounted = parts
    .flatMap(({ tallies }) => [...tallies])
    .filter(([attacker]) => hasNoRow(attacker));
  let top: Being | null = null;
  let most = 0;
  let isMonster = false;
  parts.forEach(({ sums }, i) => {
    const others = parts.slice(i + 1);
    for (const [being, { struck }] of sums) {
      let damage = struck;
      for (const other of others) damage += other.sums.get(being)?.struck ?? 0;
      // A session has thousands of targets: most are out at a glance.
      if (damage === 0 || (isMonster && damage <= most)) continue;
      for (const [, { targets }] of uncounted) damage -= targets.get(being) ?? 0;
      const isAlone = being.isOnItsOwn;
      if (damage === 0 || (isAlone === isMonster ? damage <= most : isMonster)) continue;
      top = being;
      most = damage;
      isMonster = isAlone;
    }
  });
  return top;
}

export function fightTarget(target: Being, { isBoss }: ViewSources): FightTarget {
  const { id, template, npc, hp, maxHp } = target;
  return {
    entity: id,
    template,
    name: npc?.name ?? null,
    boss: isBoss(target),
    dummy: npc?.dummy ?? false,
    level: npc?.level ?? null,
    category: npc?.category ?? null,
    hp,
    maxHp,
    dead: target.isCorpse,
  };
}

export function hitPoints({ hp, bigHp }: Being): HitPoints | null {
  return hp !== null && bigHp > 0 ? { hp, max: bigHp } : null;
}

export function targetName({ npc, template }: Being): string {
  return npc?.name ?? (template === null ? "Unknown" : `Monster ${template}`);
}
