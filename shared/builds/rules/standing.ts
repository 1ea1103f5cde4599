import type { ClassSkillRecord } from "../../catalog/class-records";

/** How high one skill stands. */
export interface Standing {
  readonly id: number;
  /** The level that a build sets, or the average among top players. */
  readonly level: number;
  /** How many per cent of top players run it; null when nobody counted. */
  readonly rate: number | null;
}

/** A skill counts when at least this share of players runs it. */
export const USAGE_MIN = 50;
const STIGMA_SLOTS = 4;

export interface SkillOrder {
  readonly active: readonly Standing[];
  /** All of them, also those that aren't slotted. */
  readonly stigma: readonly Standing[];
  readonly slotted: readonly Standing[];
  readonly passive: readonly Standing[];
}

/** The class's skills by how high they stand. Equal ones stay in the order they come in. */
export function skillOrder(
  standing: readonly Standing[],
  skills: ReadonlyMap<number, Pick<ClassSkillRecord, "category">>,
): SkillOrder {
  const known = standing.filter(({ id }, place) => {
    return skills.has(id) && standing.findIndex(other => other.id === id) === place;
  });
  const of = (category: string) => known.filter(({ id }) => skills.get(id)?.category === category);
  const stigma = of("Dp").sort(byShare);
  return {
    active: of("Active").filter(counts).sort(byLevel),
    stigma,
    slotted: stigma.filter(counts).slice(0, STIGMA_SLOTS),
    passive: of("Passive").filter(counts).sort(byLevel),
  };
}

function counts({ rate }: Standing): boolean {
  return rate === null || rate >= USAGE_MIN;
}

function byLevel(a: Standing, b: Standing): number {
  return b.level - a.level || (b.rate ?? 0) - (a.rate ?? 0);
}

function byShare(a: Standing, b: Standing): number {
  if (a.rate === null || b.rate === null) return byLevel(a, b);
  return b.rate - a.rate || b.level - a.level;
}
