import type { SettingsFile } from "./settings-file";

export interface StoreRules<Kept> {
  /** Makes whole settings of whatever the file holds. */
  read(stored: unknown): Kept;
  /** The settings with a page's change, as far as it holds; never changes `kept`. */
  change(kept: Kept, patch: unknown): Kept;
}

/** Settings under one key of the settings file: read once, then kept and written after each change. */
export class SettingsStore<Kept extends object> {
  private kept: Kept;

  constructor(
    private readonly file: SettingsFile,
    private readonly key: string,
    private readonly rules: StoreRules<Kept>,
  ) {
    this.kept = rules.read(file.readSettings()[key]);
    file.onFound(settings => {
      this.kept = rules.read(settings[key]);
    });
  }

  get(): Kept {
    return this.kept;
  }

  /** When the write fails the change is kept all the same: the next write takes it along. */
  update(patch: unknown): Kept {
    this.kept = this.rules.change(this.kept, patch);
    this.file.writeSettings({ [this.key]: this.kept });
    return this.kept;
  }
}
