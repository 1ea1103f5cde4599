import type { DotEvent, HitEvent } from "../events";
import { skillName } from "../skill-names";
import { addRow, emptySkillRow, type SkillTally } from "../skill-rows";
import type { Being } from "./being";
import { RecentDamage } from "./recent-damage";

/** The counted damage of one being. */
export class Tally {
  damage = 0;
  hits = 0;
  crit = 0;
  readonly skills = new Map<number, SkillTally>();
  /** Its damage by target. */
  readonly targets = new Map<Being, number>();
  readonly recent: RecentDamage;

  /** `nowWindow` is how many seconds `recent` looks back. */
  constructor(nowWindow: number) {
    this.recent = new RecentDamage(nowWindow);
  }

  addHit(target: Being, hit: HitEvent, now: number): void {
    const row = this.skill(hit.skill);
    const { damage } = hit;
    this.hits++;
    row.hits++;
    row.minHit = Math.min(row.minHit ?? damage, damage);
    row.maxHit = Math.max(row.maxHit ?? damage, damage);
    if (hit.critical) {
      this.crit++;
      row.crit++;
    }
    if (hit.direction === "back") row.back++;
    if (hit.direction === "front") row.front++;
    if (hit.multiHit) row.multi++;
    if (hit.block) row.block++;
    if (hit.perfect) row.perfect++;
    this.deal(row, target, damage, now);
  }

  addTick(target: Being, { skill, damage }: DotEvent, now: number): void {
    const row = this.skill(skill);
    row.ticks += damage;
    this.deal(row, target, damage, now);
  }

  /** Takes over what another being did. */
  merge(other: Tally, now: number): void {
    this.damage += other.damage;
    this.hits += other.hits;
    this.crit += other.crit;
    this.recent.merge(other.recent, now);
    for (const [skill, row] of other.skills) addRow(this.skill(skill), row);
    for (const [target, damage] of other.targets) this.strike(target, damage);
  }

  private deal(row: SkillTally, target: Being, damage: number, now: number): void {
    row.damage += damage;
    this.damage += damage;
    this.recent.add(now, damage);
    this.strike(target, damage);
  }

  private strike(target: Being, damage: number): void {
    this.targets.set(target, (this.targets.get(target) ?? 0) + damage);
  }

  private skill(skill: number): SkillTally {
    let row = this.skills.get(skill);
    if (!row) {
      row = emptySkillRow(skill, skillName(skill));
      this.skills.set(skill, row);
    }
    return row;
  }
}
