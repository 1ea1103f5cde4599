import {
  type DatabaseSettings,
  readDatabaseSettings,
  sanitiseDatabase,
} from "../../shared/database/settings";
import type { SettingsFile } from "../settings-file";
import { SettingsStore } from "../settings-store";

export class DatabaseStore extends SettingsStore<DatabaseSettings> {
  constructor(file: SettingsFile) {
    super(file, "database", {
      read: readDatabaseSettings,
      change: (kept, patch) => sanitiseDatabase(patch, kept),
    });
  }
}
