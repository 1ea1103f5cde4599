import { dueAlerts, inQuietHours } from "../../shared/timers/alerts";
import type { AlertSource, DueAlert, TimerFile, TimerSettings } from "../../shared/timers/types";
import { DAY } from "../../shared/timers/units";

type Raise = (due: DueAlert, settings: TimerSettings) => void;

/** Raises every alert moment once. */
export class AlertTicker {
  private readonly sources: AlertSource[] = [];
  /** When each moment that was raised, or dropped in quiet hours, had fallen due. */
  private readonly told = new Map<string, number>();

  constructor(
    private readonly file: TimerFile,
    private readonly settings: () => TimerSettings,
    private readonly raise: Raise,
  ) {}

  addSource(source: AlertSource): void {
    this.sources.push(source);
  }

  tick(now: number): void {
    const settings = this.settings();
    const quiet = inQuietHours(new Date(now).getHours(), settings.quiet);
    const others = settings.master ? this.sources.flatMap(source => source(now, settings)) : [];
    for (const due of [...dueAlerts(this.file, settings, now), ...others]) {
      if (this.told.has(due.key)) continue;
      this.told.set(due.key, due.at);
      // A moment of the quiet hours counts as told: it must not sound when they end.
      if (!quiet) this.raise(due, settings);
    }
    for (const [key, at] of this.told) if (now - at > DAY) this.told.delete(key);
  }
}
