import { booleanOr, isOneOf, recordOf } from "../untrusted";
import type { Instants } from "./instants";
import type { LayerKey } from "./layers";
import { isCharacterKey, mergedChecks, mergedDone, withoutCharacters } from "./marks";
import { type MapPin, readPins } from "./pins";
import { knownLayers, type MapPreset, readPresets } from "./presets";
import { isMapZone, type ZoneKey } from "./zones";

/** Everything the map remembers between runs. */
export interface MapSettings {
  /** The zone shown last. */
  readonly zone: ZoneKey;
  /** The layers shown, in the order of all layers; null shows the default layers. */
  readonly shown: readonly LayerKey[] | null;
  readonly names: boolean;
  readonly hideDone: boolean;
  /** The character whose done marks are shown, as "1001:Name". */
  readonly character: string | null;
  /** When each character marked each marker done. */
  readonly done: Readonly<Record<string, Instants>>;
  /** When each hidden cube spot was last found empty. */
  readonly checked: Instants;
  /** How long a cube stamp stays visible. */
  readonly checkHours: number;
  readonly pins: readonly MapPin[];
  readonly presets: readonly MapPreset[];
  readonly zoneNames: boolean;
  readonly borders: boolean;
  readonly panelFolded: boolean;
}

type InstantChanges = Readonly<Record<string, number | null>>;

/** `done` and `checked` are merged, where null removes an entry; the other keys replace theirs. */
export interface MapPatch extends Partial<Omit<MapSettings, "done" | "checked">> {
  readonly done?: Readonly<Record<string, InstantChanges>>;
  readonly checked?: InstantChanges;
  /** Characters whose done marks all go. */
  readonly forget?: readonly string[];
}

export const DEFAULT_MAP: MapSettings = {
  zone: "verteron",
  shown: null,
  names: true,
  hideDone: false,
  character: null,
  done: {},
  checked: {},
  checkHours: 2,
  pins: [],
  presets: [],
  zoneNames: false,
  borders: false,
  panelFolded: false,
};

export const CHECK_HOURS: readonly number[] = [1, 2, 4, 8, 24];

export function readMapSettings(
  stored: unknown,
  layers: readonly LayerKey[],
  now = Date.now(),
): MapSettings {
  return applyMapPatch(DEFAULT_MAP, stored, layers, now);
}

export function applyMapPatch(
  current: MapSettings,
  sent: unknown,
  layers: readonly LayerKey[],
  now = Date.now(),
): MapSettings {
  const patch = recordOf<MapPatch>(sent);
  const flag = (key: "names" | "hideDone" | "zoneNames" | "borders" | "panelFolded") =>
    booleanOr(patch[key], current[key]);
  return {
    zone: isMapZone(patch.zone) ? patch.zone : current.zone,
    shown:
      patch.shown === null
        ? null
        : Array.isArray(patch.shown)
          ? knownLayers(patch.shown, layers)
          : current.shown,
    names: flag("names"),
    hideDone: flag("hideDone"),
    character:
      patch.character === null || isCharacterKey(patch.character)
        ? patch.character
        : current.character,
    done: mergedDone(withoutCharacters(current.done, patch.forget), patch.done),
    checked: mergedChecks(current.checked, patch.checked, now),
    checkHours: isOneOf(CHECK_HOURS, patch.checkHours) ? patch.checkHours : current.checkHours,
    pins: Array.isArray(patch.pins) ? readPins(patch.pins) : current.pins,
    presets: Array.isArray(patch.presets) ? readPresets(patch.presets, layers) : current.presets,
    zoneNames: flag("zoneNames"),
    borders: flag("borders"),
    panelFolded: flag("panelFolded"),
  };
}
