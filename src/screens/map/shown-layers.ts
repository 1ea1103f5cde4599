import { LAYER_GROUPS, LAYERS, type LayerGroup, type LayerKey } from "../../../shared/map/layers";
import {
  BUILT_IN_PRESETS,
  defaultLayers,
  knownLayers,
  type MapPreset,
  presetLayers,
} from "../../../shared/map/presets";
import { sameLayers } from "../../../shared/map/visible";
import { listOf, recordOf } from "../../../shared/untrusted";
import { storedChoice } from "../../choices/use-kept-choice";
import type { LayerChoice } from "./layer-choice";
import { LINK } from "./map-memory";
import { changeMap, mapNow } from "./map-store";

// The layers that the player put together are his. A link shows others for a while, a preset others
// instead, and an eye hides a group: none of them costs him his own.

export const DEFAULT_LAYERS = defaultLayers(LAYERS);

export const BUILT_IN = BUILT_IN_PRESETS.map(name => ({ name, shown: presetLayers(name, LAYERS) }));

const readLayers = (stored: unknown) => knownLayers(listOf(stored), LAYERS);

const readHidden = (stored: unknown): LayerChoice["hidden"] =>
  Object.fromEntries(
    Object.entries(recordOf(stored))
      .map(([group, keys]) => [group, readLayers(keys)] as const)
      .filter(([, keys]) => keys.length > 0),
  );

/** Layers of his own that a preset took the place of, the last ones first. */
export const OWN_LAYERS = storedChoice<readonly LayerChoice[]>("corvanta.map.own-layers", stored =>
  listOf(stored).map(entry => {
    // The first form had the layers alone.
    const { layers = entry, hidden } = recordOf<LayerChoice>(entry);
    return { layers: readLayers(layers), hidden: readHidden(hidden) };
  }),
);
const MOST_OWN = 4;

/** What eyes have hidden of the layers in the settings. */
const HIDDEN = storedChoice("corvanta.map.hidden-layers", readHidden);

const keptNow = (): LayerChoice => ({
  layers: mapNow().shown ?? DEFAULT_LAYERS,
  hidden: HIDDEN.now(),
});

/** Shows all of these and nothing else; null is for those that show by themselves. */
export function showInstead(keys: readonly LayerKey[] | null): void {
  replace(keys, {}, [...madeNow(), ...OWN_LAYERS.now()]);
}

/** Shows the player's own layers again; once more, those that he had before. */
export function showOwn(): void {
  const [last, ...before] = OWN_LAYERS.now();
  if (last) replace(last.layers, last.hidden, [...before, ...madeNow()]);
}

function replace(
  keys: readonly LayerKey[] | null,
  hidden: LayerChoice["hidden"],
  own: readonly LayerChoice[],
): void {
  const all = [keys ?? DEFAULT_LAYERS, ...own.map(({ layers }) => layers)];
  const isNew = ({ layers }: LayerChoice, place: number) =>
    !all.slice(0, place + 1).some(other => sameLayers(other, layers));
  endLinkLayers();
  OWN_LAYERS.choose(own.filter(isNew).slice(0, MOST_OWN));
  HIDDEN.choose(hidden);
  void changeMap({ shown: keys });
}

function madeNow(): LayerChoice[] {
  const kept = keptNow();
  const { layers, hidden } = kept;
  const shows = ({ layers: all }: LayerGroup) => all.some(({ key }) => layers.includes(key));
  // Hidden eye by eye, all of his own look like "None".
  const isHidden = LAYER_GROUPS.some(group => hidden[group.id] && !shows(group));
  return isHidden || isOwn(layers, mapNow().presets) ? [kept] : [];
}

/** Whether the player put them together: what another button brings back is nothing of the kind. */
export function isOwn(layers: readonly LayerKey[], presets: readonly MapPreset[]): boolean {
  const named = [...BUILT_IN, ...presets].map(({ shown }) => shown);
  return ![LAYERS, [], DEFAULT_LAYERS, ...named].some(other => sameLayers(other, layers));
}

/** Shows or hides some, whatever became of the others meanwhile. */
export function turnLayers(keys: readonly LayerKey[], isOn: boolean): void {
  change(({ layers, hidden }) => ({ layers: turned(layers, keys, isOn), hidden }));
}

/** Also among the player's own layers, if a link shows others: he would look for his new pin. */
export function showPins(): void {
  const { shown } = mapNow();
  if (LINK.now()?.choice && shown && !shown.includes("pin")) {
    void changeMap({ shown: [...shown, "pin"] });
  }
  turnLayers(["pin"], true);
}

/** A group's eye hides what shows of it; pressed again it gives that back. */
export function turnGroup({ id, layers: all }: LayerGroup): void {
  const keys = all.map(({ key }) => key);
  change(({ layers, hidden }) => {
    const shown = keys.filter(key => layers.includes(key));
    const { [id]: before = keys, ...others } = hidden;
    return shown.length > 0
      ? { layers: turned(layers, shown, false), hidden: { ...others, [id]: shown } }
      : { layers: turned(layers, before, true), hidden: others };
  });
}

const turned = (layers: readonly LayerKey[], keys: readonly LayerKey[], isOn: boolean) =>
  LAYERS.filter(key => (keys.includes(key) ? isOn : layers.includes(key)));

/** Where a link shows layers, it changes those, for the link's time alone. */
function change(next: (now: LayerChoice) => LayerChoice): void {
  const link = LINK.now();
  const now = link?.choice ?? keptNow();
  const choice = next(now);
  if (sameLayers(choice.layers, now.layers)) return;
  if (link?.choice) {
    LINK.choose({ ...link, choice });
  } else {
    HIDDEN.choose(choice.hidden);
    void changeMap({ shown: choice.layers });
  }
}

/** The player's own layers show again where a link showed others. */
export function endLinkLayers(): void {
  const link = LINK.now();
  if (link) LINK.choose({ ...link, choice: null });
}
