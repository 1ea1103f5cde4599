import {
  type HotbarKey,
  type HotbarSlot,
  type StackEntry,
  stackMaxOf,
} from "../../../../shared/builds/hotbar";
import type { HotbarPlace } from "./edit-state";

/** Where a skill stands; null when it isn't on the bar. */
export function placeOf(hotbar: readonly HotbarSlot[], skillId: unknown): HotbarPlace | null {
  for (const { key, stack } of hotbar) {
    const row = stack.findIndex(entry => entry.skillId === skillId);
    if (row >= 0) return { key, row };
  }
  return null;
}

export function entryAt(
  hotbar: readonly HotbarSlot[],
  { key, row }: HotbarPlace,
): StackEntry | null {
  return hotbar.find(slot => slot.key === key)?.stack[row] ?? null;
}

/**
 * Puts a skill on a cell; the one there leaves the bar. It leaves its own place first, so what stood above it
 * in the same stack has already moved down.
 */
export function placeOnHotbar(
  hotbar: readonly HotbarSlot[],
  key: HotbarKey,
  row: number,
  skillId: number,
): readonly HotbarSlot[] {
  const from = placeOf(hotbar, skillId);
  // Let go where it stood, it would cost the skill above it.
  if (from?.key === key && from.row === row) return hotbar;
  const entry = (from && entryAt(hotbar, from)) ?? { skillId, condition: null };
  const left = from ? removeFromStack(hotbar, from) : hotbar;
  const { length } = left.find(slot => slot.key === key)?.stack ?? [];
  const free = Math.min(Math.max(row, 0), length);
  if (free >= stackMaxOf(key)) return hotbar;
  return withStack(left, key, stack => stack.toSpliced(free, 1, entry));
}

export function removeFromStack(
  hotbar: readonly HotbarSlot[],
  { key, row }: HotbarPlace,
): readonly HotbarSlot[] {
  return withStack(hotbar, key, stack => stack.toSpliced(row, 1));
}

/** Takes the text as it is typed: whoever keeps the build cleans it. */
export function setCondition(
  hotbar: readonly HotbarSlot[],
  { key, row }: HotbarPlace,
  text: string,
): readonly HotbarSlot[] {
  return withStack(hotbar, key, stack =>
    stack.map((entry, place) => (place === row ? { ...entry, condition: text || null } : entry)),
  );
}

function withStack(
  hotbar: readonly HotbarSlot[],
  key: HotbarKey,
  change: (stack: readonly StackEntry[]) => readonly StackEntry[],
): readonly HotbarSlot[] {
  return hotbar.map(slot => (slot.key === key ? { key, stack: change(slot.stack) } : slot));
}
