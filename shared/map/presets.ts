import { isRecord, listOf } from "../untrusted";
import type { LayerKey } from "./layers";
import { pinLabel } from "./pins";

/** A choice of layers that the user gave a name. */
export interface MapPreset {
  readonly name: string;
  readonly shown: readonly LayerKey[];
}

export const BUILT_IN_PRESETS = [
  "Cube hunt",
  "Gathering run",
  "Bosses and rifts",
  "Everything",
] as const;

export const MAX_PRESETS = 8;
export const PRESET_NAME_MAX = 24;

/** The side panel's own choices, which no preset may be mistaken for. */
const PANEL_CHOICES = ["All", "None", "Default"];

const DEFAULT_LAYERS = ["kibelisk", "rift", "dungeon", "village", "fieldBoss", "abyssBoss", "pin"];

/** The layers shown until the user chooses. */
export function defaultLayers(layers: readonly LayerKey[]): LayerKey[] {
  return layers.filter(key => DEFAULT_LAYERS.includes(key));
}

function everythingLayers(layers: readonly LayerKey[]): LayerKey[] {
  return layers.filter(key => !/^(elite$|quest$|gather:|pets:)/.test(key));
}

/** The layers of a built-in preset. */
export function presetLayers(name: string, layers: readonly LayerKey[]): LayerKey[] {
  if (name === "Everything") return everythingLayers(layers);
  return layers.filter(
    key =>
      key === "pin" ||
      key === "kibelisk" ||
      (name === "Cube hunt" && key === "cube") ||
      (name === "Gathering run" && key.startsWith("gather:")) ||
      (name === "Bosses and rifts" && ["rift", "fieldBoss", "abyssBoss", "elite"].includes(key)),
  );
}

export function readPresets(sent: unknown, layers: readonly LayerKey[]): MapPreset[] {
  const presets: MapPreset[] = [];
  for (const entry of listOf(sent)) {
    if (!isRecord<MapPreset>(entry) || !Array.isArray(entry.shown)) continue;
    const name = presetName(entry.name);
    if (name === null || presetNameTaken(name, presets)) continue;
    presets.push({ name, shown: knownLayers(entry.shown, layers) });
    if (presets.length === MAX_PRESETS) break;
  }
  return presets;
}

export function presetName(value: unknown): string | null {
  return pinLabel(value)?.slice(0, PRESET_NAME_MAX).trim() || null;
}

export function presetNameTaken(name: string, saved: readonly MapPreset[]): boolean {
  const taken = [...BUILT_IN_PRESETS, ...PANEL_CHOICES, ...saved.map(preset => preset.name)];
  return taken.some(other => other.toLowerCase() === name.toLowerCase());
}

/** The layers that a list names, each once, in the order of all layers. */
export function knownLayers(sent: readonly unknown[], layers: readonly LayerKey[]): LayerKey[] {
  const named = new Set(sent);
  return layers.filter(key => named.has(key));
}
