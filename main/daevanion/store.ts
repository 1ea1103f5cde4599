import type { BuildsSettings } from "../../shared/builds/settings";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import {
  applyDaevanionPatch,
  type DaevanionSettings,
  readDaevanionSettings,
} from "../../shared/daevanion/settings";
import { recordOf } from "../../shared/untrusted";
import type { SettingsFile } from "../settings-file";
import { SettingsStore } from "../settings-store";
import { unattended } from "../unattended";

export class DaevanionStore extends SettingsStore<DaevanionSettings> {
  constructor(file: SettingsFile) {
    super(file, "daevanion", {
      read: stored => readDaevanionSettings(stored, BUILDS_CATALOG),
      change: (kept, patch) => applyDaevanionPatch(kept, patch, BUILDS_CATALOG),
    });
    if (this.get().migrated) return;
    const migrate = recordOf(recordOf<BuildsSettings>(file.readSettings().builds).boards);
    // A disk that refuses the write must not stop the start: the next one moves the boards again.
    unattended("daevanion", () => this.update({ migrate }))();
  }
}
