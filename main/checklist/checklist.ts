import { defaultChecklistSettings } from "../../shared/checklist/settings";
import type { ChecklistSettings, ChecklistView } from "../../shared/checklist/types";
import type { SelfRecord } from "../../shared/meter/types";
import type { RegionId } from "../../shared/regions";
import type { DueAlert, TimerFile } from "../../shared/timers/types";
import type { LookupService } from "../lookup/service";
import type { Push } from "../push";
import type { SettingsFile } from "../settings-file";

export interface ChecklistDoors {
  /** Asked at each use, so that a change of region counts at once. */
  readonly schedule: () => { readonly file: TimerFile; readonly region: RegionId };
  readonly lookup: LookupService;
  readonly settings: SettingsFile;
  readonly push: Push;
}

/** The recurring tasks of each character. It knows no tasks yet and keeps nothing. */
export class Checklist {
  constructor(protected readonly doors: ChecklistDoors) {}

  get(): ChecklistSettings {
    return defaultChecklistSettings();
  }

  view(): ChecklistView {
    return { tasks: [], maps: {}, posts: {}, settings: this.get(), you: null };
  }

  update(_patch: unknown): ChecklistSettings {
    return this.get();
  }

  /** The live game named the character being played. */
  named(_self: SelfRecord): void {}

  /** The live game reported an instance cleared. */
  cleared(_mapId: number): void {}

  dueAlerts(_now: number, _region: RegionId): readonly DueAlert[] {
    return [];
  }
}
