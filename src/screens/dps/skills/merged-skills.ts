import { baseSkillId, skillEntry } from "../../../../shared/catalog/skills";
import { addRow, type SkillTally } from "../../../../shared/meter/skill-rows";
import type { SkillRow } from "../../../../shared/meter/types";
import { counted } from "../../../../shared/words/numbers";
import { DOT } from "../../../meter/fight-words";
import { formatInt } from "../../../meter/numbers";

/** A skill with all its variants, the player's own and his summons'. */
export interface MergedSkillRow extends SkillRow {
  /** Each hit came from a summon. */
  readonly bySummon: boolean;
  readonly summonHits: number;
  readonly summonDamage: number;
}

/** The highest damage first. */
export function mergeSkillRows(rows: readonly SkillRow[]): MergedSkillRow[] {
  const merged = new Map<number, SkillTally & { summonHits: number; summonDamage: number }>();
  for (const row of rows) {
    const skill = baseSkillId(row.skill);
    let whole = merged.get(skill);
    if (whole) {
      addRow(whole, row);
      whole.bySummon &&= row.bySummon;
      whole.name ??= row.name;
    } else {
      const name = skillEntry(skill)?.name ?? row.name;
      whole = { ...row, skill, name, summonHits: 0, summonDamage: 0 };
      merged.set(skill, whole);
    }
    if (row.bySummon) {
      whole.summonHits += row.hits;
      whole.summonDamage += row.damage;
    }
  }
  return [...merged.values()].sort((a, b) => b.damage - a.damage);
}

/** A summon's part in a skill that the player uses himself as well; else null. */
export function summonShareWords(row: MergedSkillRow): string | null {
  const { bySummon, summonHits, summonDamage, hits } = row;
  if (bySummon || (summonHits <= 0 && summonDamage <= 0)) return null;
  return `${formatInt(summonHits)} of ${counted(hits, "hit")}${DOT}${formatInt(summonDamage)} damage`;
}
