import { LAYERS } from "../../shared/map/layers";
import { applyMapPatch, type MapSettings, readMapSettings } from "../../shared/map/settings";
import type { SettingsFile } from "../settings-file";
import { SettingsStore } from "../settings-store";

export class MapStore extends SettingsStore<MapSettings> {
  constructor(file: SettingsFile) {
    super(file, "map", {
      read: stored => readMapSettings(stored, LAYERS),
      change: (kept, patch) => applyMapPatch(kept, patch, LAYERS),
    });
  }
}
