import type { SkillRow } from "./types";

/** A skill row that is still being counted. */
export type SkillTally = { -readonly [Field in keyof SkillRow]: SkillRow[Field] };

/** The row of a skill of which nothing is counted yet. */
export function emptySkillRow(skill: number, name: string | null = null): SkillTally {
  return {
    skill,
    name,
    bySummon: false,
    hits: 0,
    damage: 0,
    ticks: 0,
    crit: 0,
    back: 0,
    front: 0,
    multi: 0,
    block: 0,
    perfect: 0,
    minHit: null,
    maxHit: null,
  };
}

/** Adds one skill row's numbers into another. */
export function addRow(into: SkillTally, row: SkillRow): void {
  into.hits += row.hits;
  into.damage += row.damage;
  into.ticks += row.ticks;
  into.crit += row.crit;
  into.back += row.back;
  into.front += row.front;
  into.multi += row.multi;
  into.block += row.block;
  into.perfect += row.perfect;
  if (row.minHit !== null) into.minHit = Math.min(into.minHit ?? row.minHit, row.minHit);
  if (row.maxHit !== null) into.maxHit = Math.max(into.maxHit ?? row.maxHit, row.maxHit);
}

/** The highest damage first. */
export function byDamage(a: SkillRow, b: SkillRow): number {
  return (
    b.damage - a.damage ||
    b.hits - a.hits ||
    a.skill - b.skill ||
    Number(a.bySummon) - Number(b.bySummon)
  );
}
