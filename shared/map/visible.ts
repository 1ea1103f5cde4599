import { isDone } from "./done";
import type { Instants } from "./instants";
import { layerKeyOfItem, type MapItem } from "./items";
import { isCompletable } from "./kinds";
import type { LayerGroup, LayerKey } from "./layers";

export function visibleItems(
  items: readonly MapItem[],
  shown: ReadonlySet<LayerKey>,
  done: Instants,
  hideDone: boolean,
): MapItem[] {
  return items.filter(
    item =>
      shown.has(layerKeyOfItem(item)) &&
      !sealHides(item, shown) &&
      !(hideDone && isDone(item, done)),
  );
}

/**
 * With markers that show whatever is hidden, since a link or the player chose them. A sealed dungeon's
 * stands for its entrance here too: they would lie over each other.
 */
export function alsoVisible(
  visible: readonly MapItem[],
  chosen: readonly MapItem[],
): readonly MapItem[] {
  const missing = chosen.filter(item => !visible.includes(item));
  if (missing.length === 0) return visible;
  const ids = new Set(missing.map(({ id }) => id));
  const isBehind = (item: MapItem) =>
    item.kind === "dungeon" && ids.has(item.facts.seal ?? "") && !chosen.includes(item);
  return [...visible.filter(item => !isBehind(item)), ...missing];
}

/** How many items each layer has, shown or not. */
export function layerCounts(
  items: readonly MapItem[],
  shown: ReadonlySet<LayerKey>,
): ReadonlyMap<LayerKey, number> {
  const counts = new Map<LayerKey, number>();
  for (const item of items) {
    if (sealHides(item, shown)) continue;
    const key = layerKeyOfItem(item);
    counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  return counts;
}

/** Whether both name the same layers; neither names one twice. */
export function sameLayers(a: readonly LayerKey[], b: readonly LayerKey[]): boolean {
  return a.length === b.length && a.every(key => b.includes(key));
}

export interface GroupCount {
  /** Those done, where that counts; else those on the map. */
  readonly value: number;
  readonly total: number;
  /** Whether `value` counts what is done. */
  readonly done: boolean;
}

/** How many of a group's layers are shown. */
export function groupShown(
  { layers }: LayerGroup,
  shown: ReadonlySet<LayerKey>,
): "none" | "some" | "all" {
  const count = layers.filter(({ key }) => shown.has(key)).length;
  return count === 0 ? "none" : count === layers.length ? "all" : "some";
}

export function groupCount(
  group: LayerGroup,
  items: readonly MapItem[],
  shown: ReadonlySet<LayerKey>,
  done: Instants,
  hideDone: boolean,
): GroupCount {
  const keys = new Set(group.layers.map(({ key }) => key));
  const members = items.filter(item => keys.has(layerKeyOfItem(item)) && !sealHides(item, shown));
  const countable = group.completable ? members.filter(({ kind }) => isCompletable(kind)) : [];
  if (countable.length > 0) {
    const value = countable.filter(item => isDone(item, done)).length;
    return { value, total: countable.length, done: true };
  }
  const value = visibleItems(members, shown, done, hideDone).length;
  return { value, total: members.length, done: false };
}

/** While sealed dungeons are shown, the marker of one stands for its entrance too. */
function sealHides(item: MapItem, shown: ReadonlySet<LayerKey>): boolean {
  return item.kind === "dungeon" && item.facts.seal !== undefined && shown.has("seal");
}
