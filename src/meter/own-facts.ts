import type { MeterState, PlayerRow } from "../../shared/meter/types";
import { keepSame } from "../records/keep-same";

/**
 * The rows with your own brought up to date: a past fight keeps what was known then. One that another
 * character of yours fought stays his.
 */
export function withYouFacts(
  rows: readonly PlayerRow[],
  state: Pick<MeterState, "you"> | null,
): readonly PlayerRow[] {
  if (!state) return rows;
  const { entity: _, ...you } = state.you;
  const known = Object.fromEntries(Object.entries(you).filter(([, fact]) => fact !== null));
  const isPresent = (row: PlayerRow) => isYou(row) && row.name === you.name;
  if (Object.keys(known).length === 0 || !rows.some(isPresent)) return rows;
  return rows.map(row => (isPresent(row) ? keepSame(row, { ...row, ...known }) : row));
}

export function isYou(row: Pick<PlayerRow, "you">): boolean {
  return row.you !== false;
}
