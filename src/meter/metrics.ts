import type { PlayerRow } from "../../shared/meter/types";
import { NO_NUMBER, percentOf } from "./numbers";

/** What a table of players counts. */
export type TabMetric = "damage" | "healing";

export interface TabNumbers {
  readonly value: number;
  /** From 0 to 1. */
  readonly share: number;
  /** Per second of the fight. */
  readonly rate: number;
  /** Per second of the last ten. */
  readonly now: number | null;
  /** A percentage. */
  readonly crit: string;
}

/** The `allHealing` of a fight: that of players whom a filter hides counts too. */
export function healingTotal(rows: readonly PlayerRow[]): number {
  return rows.reduce((sum, { healing }) => sum + healing, 0);
}

export function tabNumbers(
  row: PlayerRow,
  metric: TabMetric,
  seconds: number,
  allHealing: number,
): TabNumbers {
  if (metric === "damage") {
    const { damage: value, share, fightDps: rate, nowDps: now, crit, hits } = row;
    return { value, share, rate, now, crit: percentOf(crit, hits) };
  }
  return {
    value: row.healing,
    share: ratio(row.healing, allHealing),
    rate: ratio(row.healing, seconds),
    now: null,
    crit: NO_NUMBER,
  };
}

export function ratio(part: number, whole: number): number {
  return whole > 0 ? part / whole : 0;
}
