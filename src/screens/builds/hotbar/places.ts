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
 * Puts a skill on a cell, in place of the one there. In its own stack it changes the order alone:
 * no other skill leaves the bar.
 */
export function placeOnHotbar(
  hotbar: readonly HotbarSlot[],
  key: HotbarKey,
  row: number,
  skillId: number,
): readonly HotbarSlot[] {
  const from = placeOf(hotbar, skillId);
  if (from?.key === key && from.row === row) return hotbar;
  const entry = (from && entryAt(hotbar, from)) ?? { skillId, condition: null };
  const left = from ? removeFromStack(hotbar, from) : hotbar;
  const { length } = left.find(slot => slot.key === key)?.stack ?? [];
  const free = Math.min(Math.max(row, 0), length);
  if (free >= stackMaxOf(key)) return hotbar;
  const replaced = from?.key === key ? 0 : 1;
  return withStack(left, key, stack => stack.toSpliced(free, replaced, entry));
}

export function removeFromStack(
  hotbar: readonly HotbarSlot[],
  { key, row }: HotbarPlace,
): readonly HotbarSlot[] {
  return withStack(hotbar, key, stack => stack.toSpliced(row, 1));
}

/**
 * Puts a skill back into the stack as it stood there, between those that still do. Where others took
 * its place it comes after them, or stays off a key that is full.
 */
export function returnToStack(
  hotbar: readonly HotbarSlot[],
  { key, stack: old }: HotbarSlot,
  skillId: number,
): readonly HotbarSlot[] {
  const place = old.findIndex(entry => entry.skillId === skillId);
  const entry = old[place];
  if (!entry || placeOf(hotbar, skillId)) return hotbar;
  return withStack(hotbar, key, stack => {
    if (stack.length >= stackMaxOf(key)) return stack;
    const rows = stack.map(({ skillId }) => old.findIndex(entry => entry.skillId === skillId));
    const below = rows.findLastIndex(row => row >= 0 && row < place);
    const isAmongOthers = rows.every(row => row < 0);
    return stack.toSpliced(isAmongOthers ? stack.length : below + 1, 0, entry);
  });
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
