import type { PlayerRow } from "../../shared/meter/types";
import { counted } from "../../shared/number-words";
import { OVERLAY_METRICS, type OverlayMetric } from "../../shared/overlays/meter-overlay";
import type { ListBoxGroup } from "../controls/ListBox";
import { compactNumber, NO_NUMBER, percentOf } from "./numbers";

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

/** What a player's metric on the plate is measured against. */
export interface PlateTotals {
  readonly seconds: number;
  readonly taken: number;
  readonly healing: number;
}

export const METRIC_WORDS: Readonly<Record<OverlayMetric, string>> = {
  dps: "DPS",
  damage: "Damage",
  now: "Now",
  taken: "Taken",
  healing: "Healing",
  hps: "HPS",
  crit: "Crit",
};

export const METRIC_TIPS: Readonly<Record<OverlayMetric, string>> = {
  dps: "Damage per second in fights",
  damage: "Damage since the last reset",
  now: "Damage per second over the last ten seconds",
  taken: "Damage received",
  healing: "Healing since the last reset",
  hps: "Healing per second in fights",
  crit: "Critical hits as a share of hits",
};

export const OVERLAY_METRIC_CHOICES: readonly ListBoxGroup<OverlayMetric>[] = [
  { choices: OVERLAY_METRICS.map(value => ({ value, label: METRIC_WORDS[value] })) },
];

/** The `allHealing` of a fight: that of players whom a filter hides counts too. */
export function healingTotal(rows: readonly PlayerRow[]): number {
  return sumOf(rows, row => row.healing);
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

export function plateTotals(rows: readonly PlayerRow[], seconds: number): PlateTotals {
  return { seconds, taken: sumOf(rows, row => row.taken), healing: healingTotal(rows) };
}

export function metricValue(row: PlayerRow, metric: OverlayMetric, totals: PlateTotals): number {
  switch (metric) {
    case "dps":
      return row.fightDps;
    case "damage":
      return row.damage;
    case "now":
      return row.nowDps;
    case "taken":
      return row.taken;
    case "healing":
      return row.healing;
    case "hps":
      return ratio(row.healing, totals.seconds);
    case "crit":
      return ratio(row.crit, row.hits);
  }
}

/** The numbers of a plate's row: the metric's own, and those that explain it. */
export interface OverlayRowNumbers {
  readonly big: string;
  readonly muted: readonly string[];
}

export function overlayRowNumbers(
  row: PlayerRow,
  metric: OverlayMetric,
  totals: PlateTotals,
): OverlayRowNumbers {
  const big = compactNumber(metricValue(row, metric, totals));
  switch (metric) {
    case "dps":
    case "damage":
    case "now":
      return { big, muted: [percentOf(row.share, 1), compactNumber(row.damage)] };
    case "taken":
      return { big, muted: [percentOf(row.taken, totals.taken)] };
    case "healing":
    case "hps":
      return { big, muted: [percentOf(row.healing, totals.healing), compactNumber(row.healing)] };
    case "crit":
      return { big: percentOf(row.crit, row.hits), muted: [counted(row.hits, "hit")] };
  }
}

function sumOf(rows: readonly PlayerRow[], numberOf: (row: PlayerRow) => number): number {
  return rows.reduce((sum, row) => sum + numberOf(row), 0);
}

function ratio(part: number, whole: number): number {
  return whole > 0 ? part / whole : 0;
}
