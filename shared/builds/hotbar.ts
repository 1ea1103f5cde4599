import type { CatalogClass } from "../catalog/builds";
import { isId, isOneOf, isRecord, listOf, oneLine } from "../untrusted";
import { LIMITS } from "./limits";

export const HOTBAR_KEYS = [
  "1",
  "2",
  "3",
  "4",
  "5",
  "6",
  "7",
  "8",
  "Q",
  "E",
  "LMB",
  "RMB",
] as const;
export type HotbarKey = (typeof HOTBAR_KEYS)[number];

/** Skills that one key's stack may hold; the left mouse button holds fewer. */
export const STACK_MAX = 4;
const STACK_MAX_LMB = 1;

export interface HotbarSlot {
  readonly key: HotbarKey;
  /** The key's own skill, then those tried after it. */
  readonly stack: readonly StackEntry[];
}

export interface StackEntry {
  readonly skillId: number;
  readonly condition: string | null;
}

/** All twelve keys in order. A skill stands on the bar once, at the first place that names it. */
export function hotbarFrom(sent: unknown, known: CatalogClass | null): HotbarSlot[] {
  const stacks = new Map<HotbarKey, readonly unknown[]>();
  for (const slot of listOf(sent)) {
    if (!isRecord<HotbarSlot>(slot) || !isHotbarKey(slot.key) || stacks.has(slot.key)) continue;
    stacks.set(slot.key, listOf(slot.stack));
  }
  const placed = new Set<number>();
  return HOTBAR_KEYS.map(key => {
    const stack: StackEntry[] = [];
    for (const entry of stacks.get(key) ?? []) {
      if (stack.length === stackMaxOf(key)) break;
      if (!isRecord<StackEntry>(entry) || !isId(entry.skillId) || placed.has(entry.skillId))
        continue;
      if (known && !onBar(known, entry.skillId)) continue;
      placed.add(entry.skillId);
      stack.push({ skillId: entry.skillId, condition: conditionOf(entry.condition) });
    }
    return { key, stack };
  });
}

export function isHotbarKey(value: unknown): value is HotbarKey {
  return isOneOf(HOTBAR_KEYS, value);
}

export function stackMaxOf(key: HotbarKey): number {
  return key === "LMB" ? STACK_MAX_LMB : STACK_MAX;
}

/** Whether a skill of the class can be put on a key: passive ones can't. */
export function onBar(known: CatalogClass, skillId: number): boolean {
  const category = known.skills.get(skillId)?.category;
  return category === "Active" || category === "Dp";
}

function conditionOf(value: unknown): string | null {
  return oneLine(value, LIMITS.condition) || null;
}
