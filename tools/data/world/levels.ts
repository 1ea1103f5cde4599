import { grouped } from "../../../shared/grouped";
import { standsUnseen } from "./doubts";
import { HIGHEST_LEVEL } from "./highest-level";
import type { Monster } from "./monster";

/**
 * Several templates of one monster may stand in one place: no two of them have the same level, or nobody
 * could tell which of them gives a pet.
 */
export function withLevelsApart(monsters: readonly Monster[]): Monster[] {
  const levels = new Map<number, number>();
  const common = monsters.filter(({ boss, place }) => !boss && place);
  for (const alike of grouped(common, monster => `${monster.name} ${knownMap(monster)}`).values()) {
    const taken = new Set<number>();
    // Whoever gives a pet has the level that is usual there.
    for (const monster of alike.toSorted((a, b) => Number(!a.pet) - Number(!b.pet))) {
      const level = nearestFree(monster, taken);
      taken.add(level);
      levels.set(monster.id, level);
    }
  }
  return monsters.map(monster => ({ ...monster, level: levels.get(monster.id) ?? monster.level }));
}

/** Null in the open, and where nobody has been yet: there players read no place. */
function knownMap(monster: Monster): number | null {
  return standsUnseen(monster) ? null : (monster.variant?.id ?? null);
}

/** In the open within the levels of its area, and in a dungeon below the dungeon's own. */
function nearestFree({ level, area }: Monster, taken: ReadonlySet<number>): number {
  const usual = level ?? 1;
  const [lowest, highest] = area?.levels ?? [1, usual];
  const strangeness = (level: number) =>
    (level < lowest || level > highest ? 100 : 0) + Math.abs(level - usual);
  const free = Array.from({ length: HIGHEST_LEVEL }, (_, i) => i + 1).filter(
    level => !taken.has(level),
  );
  return free.reduce((best, level) => (strangeness(level) < strangeness(best) ? level : best));
}
