import type { Identity, MeterState, PlayerRow } from "../../shared/meter/types";
import { keepSame } from "../keep-same";

/** What the meter knows of your character wherever he stands, other than his name. */
export type YouFacts = Omit<Identity, "name">;

export function youFacts(state: Pick<MeterState, "you"> | null): YouFacts {
  const you = state?.you;
  return {
    classId: you?.classId ?? null,
    level: you?.level ?? null,
    itemLevel: you?.itemLevel ?? null,
    combatPower: you?.combatPower ?? null,
    server: you?.server ?? null,
  };
}

/** The rows with your own brought up to date: a past fight keeps what was known then. */
export function withYouFacts(rows: readonly PlayerRow[], facts: YouFacts): readonly PlayerRow[] {
  const known = Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== null));
  if (Object.keys(known).length === 0 || !rows.some(isYou)) return rows;
  return rows.map(row => (isYou(row) ? keepSame(row, { ...row, ...known }) : row));
}

export function isYou(row: Pick<PlayerRow, "you">): boolean {
  return row.you !== false;
}
