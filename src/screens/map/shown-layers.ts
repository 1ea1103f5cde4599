import { LAYERS, type LayerGroup, type LayerKey } from "../../../shared/map/layers";
import {
  BUILT_IN_PRESETS,
  defaultLayers,
  knownLayers,
  presetLayers,
} from "../../../shared/map/presets";
import { sameLayers } from "../../../shared/map/visible";
import { listOf, recordOf } from "../../../shared/untrusted";
import { storedChoice } from "../../choices/use-kept-choice";
import type { HiddenLayers } from "./links/place-link";
import { LINK } from "./map-memory";
import { changeMap, mapNow } from "./map-store";

// The layers that the player put together are his. A link shows others for a while, a preset others
// instead, and an eye hides a group: none of them costs him his own.

export const DEFAULT_LAYERS = defaultLayers(LAYERS);

const known = (stored: unknown) => knownLayers(listOf(stored), LAYERS);

/** Layers of his own that a preset took the place of, the last ones first. */
export const OWN_LAYERS = storedChoice<readonly (readonly LayerKey[])[]>(
  "corvanta.map.own-layers",
  stored => listOf(stored).map(known),
);
const MOST_OWN = 4;

/** What eyes have hidden of his own. */
const HIDDEN = storedChoice<HiddenLayers>("corvanta.map.hidden-layers", stored =>
  Object.fromEntries(Object.entries(recordOf(stored)).map(([group, keys]) => [group, known(keys)])),
);

export const BUILT_IN = BUILT_IN_PRESETS.map(name => ({ name, shown: presetLayers(name, LAYERS) }));

const keptLayers = () => mapNow().shown ?? DEFAULT_LAYERS;

/** Shows all of these and nothing else; null is for those that show by themselves. */
export function showInstead(keys: readonly LayerKey[] | null): void {
  replace(keys, [...madeNow(), ...OWN_LAYERS.now()]);
}

/** Shows the player's own layers again; once more, those that he had before. */
export function showOwn(): void {
  const [last, ...before] = OWN_LAYERS.now();
  if (last) replace(last, [...before, ...madeNow()]);
}

function replace(keys: readonly LayerKey[] | null, own: readonly (readonly LayerKey[])[]): void {
  const isNew = (layers: readonly LayerKey[], place: number) =>
    ![keys ?? DEFAULT_LAYERS, ...own.slice(0, place)].some(other => sameLayers(other, layers));
  endLinkLayers();
  OWN_LAYERS.choose(own.filter(isNew).slice(0, MOST_OWN));
  void changeMap({ shown: keys });
}

/** What a button brings back is nothing that the player put together. */
function madeNow(): (readonly LayerKey[])[] {
  const layers = keptLayers();
  const named = [
    LAYERS,
    [],
    DEFAULT_LAYERS,
    ...[...BUILT_IN, ...mapNow().presets].map(it => it.shown),
  ];
  return named.some(other => sameLayers(other, layers)) ? [] : [layers];
}

/** Shows or hides some, whatever became of the others meanwhile. Under a link that is for its time alone. */
export function turnLayers(keys: readonly LayerKey[], isOn: boolean): void {
  const link = LINK.now();
  const layers = link?.layers ?? keptLayers();
  if (keys.every(key => layers.includes(key) === isOn)) return;
  const turned = LAYERS.filter(key => (keys.includes(key) ? isOn : layers.includes(key)));
  if (link?.layers) LINK.choose({ ...link, layers: turned });
  else void changeMap({ shown: turned });
}

/** A group's eye hides what shows of it; pressed again it gives that back. */
export function turnGroup({ id, layers }: LayerGroup): void {
  const keys = layers.map(({ key }) => key);
  const link = LINK.now();
  const shown = keys.filter(key => (link?.layers ?? keptLayers()).includes(key));
  const before = link?.layers ? link.hidden : HIDDEN.now();
  const hidden = before?.[id] ?? [];
  const after = { ...before, [id]: shown };
  if (link?.layers) LINK.choose({ ...link, hidden: after });
  else HIDDEN.choose(after);
  if (shown.length > 0) turnLayers(shown, false);
  else turnLayers(hidden.length > 0 ? hidden : keys, true);
}

/** The player's own layers show again where a link showed others. */
export function endLinkLayers(): void {
  const link = LINK.now();
  if (link) LINK.choose({ ...link, layers: null });
}
