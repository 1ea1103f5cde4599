import { isId, isOneOf, isRecord, listOf, recordOf } from "../../untrusted";

/** Why a skill stays off the macro, besides what its facts say. */
export const BY_HAND_REASONS = ["movement", "placed", "summon"] as const;
export type ByHandReason = (typeof BY_HAND_REASONS)[number];

/** What the build rules know of one class, by skill id. */
export interface ClassTableRow {
  readonly classKey: string;
  /** The light attack, held on the left mouse button. */
  readonly basic: number;
  readonly heavy: number;
  /** Always ready, so it goes on top of the main stack; null where players don't agree on one. */
  readonly filler: number | null;
  /** Defiance: it has the Space key, and none of the twelve. */
  readonly space: number;
  /** Pressed together when a burst starts. */
  readonly buffs: readonly number[];
  /** Stances and mantras that are kept up. */
  readonly toggles: readonly number[];
  readonly byHand: readonly { readonly id: number; readonly why: ByHandReason }[];
  /** Skills with the one that makes them usable. The first pair of a consumer counts. */
  readonly pairs: readonly { readonly consumer: number; readonly enabler: number }[];
  /** False while players don't agree on the class's loop: there is no macro then. */
  readonly macro: boolean;
}

/** By class key; the last row of a class counts. */
export function classTableFrom(table: unknown): ReadonlyMap<string, ClassTableRow> {
  const rows = listOf(recordOf(table).classes).flatMap(row => rowFrom(row) ?? []);
  return new Map(rows.map(row => [row.classKey, row]));
}

function rowFrom(row: unknown): ClassTableRow | null {
  const { classKey, basic, heavy, filler, space, buffs, toggles, byHand, pairs, macro } =
    recordOf(row);
  if (typeof classKey !== "string" || !isId(basic) || !isId(space)) return null;
  return {
    classKey,
    basic,
    heavy: isId(heavy) ? heavy : basic,
    filler: isId(filler) ? filler : null,
    space,
    buffs: listOf(buffs).filter(isId),
    toggles: listOf(toggles).filter(isId),
    byHand: recordsOf(byHand).flatMap(({ id, why }) =>
      isId(id) && isOneOf(BY_HAND_REASONS, why) ? [{ id, why }] : [],
    ),
    pairs: recordsOf(pairs).flatMap(({ consumer, enabler }) =>
      isId(consumer) && isId(enabler) ? [{ consumer, enabler }] : [],
    ),
    macro: macro !== false,
  };
}

function recordsOf(value: unknown) {
  return listOf(value).filter(isRecord);
}
