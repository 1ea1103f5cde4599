import {
  type BuildsSettings,
  readBuildsSettings,
  sanitiseBuilds,
} from "../../shared/builds/settings";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import type { SettingsFile } from "../settings-file";
import { SettingsStore } from "../settings-store";

export class BuildsStore extends SettingsStore<BuildsSettings> {
  constructor(file: SettingsFile) {
    super(file, "builds", {
      read: stored => readBuildsSettings(stored, BUILDS_CATALOG),
      change: (kept, patch) => sanitiseBuilds(patch, kept, BUILDS_CATALOG),
    });
  }
}
