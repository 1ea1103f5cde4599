import { LAYERS, type LayerKey, layersOfKinds } from "../../../shared/map/layers";
import { BUILT_IN_PRESETS, defaultLayers, presetLayers } from "../../../shared/map/presets";
import { LINK } from "./map-memory";
import { changeMap, mapNow } from "./map-store";

export const DEFAULT_LAYERS = defaultLayers(LAYERS);

export const BUILT_IN = BUILT_IN_PRESETS.map(name => ({ name, shown: presetLayers(name, LAYERS) }));

/** The kinds of a link show in the place of the kept layers; without either, some show by themselves. */
export function layersInForce(
  kinds: readonly string[],
  kept: readonly LayerKey[] | null,
): readonly LayerKey[] {
  return kinds.length > 0 ? layersOfKinds(kinds, LAYERS) : (kept ?? DEFAULT_LAYERS);
}

/** Shows these and nothing else; null is for those that show by themselves. */
export function showLayers(keys: readonly LayerKey[] | null): void {
  endLinkKinds();
  void changeMap({ shown: keys });
}

/** Shows or hides some beside those in force, which are the kept ones from then on. */
export function turnLayers(keys: readonly LayerKey[], isOn: boolean): void {
  // Another may have been pressed since the page was drawn.
  const shown = layersInForce(LINK.now()?.kinds ?? [], mapNow().shown);
  if (keys.every(key => shown.includes(key) === isOn)) return;
  showLayers(LAYERS.filter(key => (keys.includes(key) ? isOn : shown.includes(key))));
}

/** The kept layers show again where a link showed others. */
export function endLinkKinds(): void {
  const link = LINK.now();
  if (link) LINK.choose({ ...link, kinds: [] });
}
