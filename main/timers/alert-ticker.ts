import { dueAlerts, GRACE_MS, inQuietHours } from "../../shared/timers/alerts";
import type { AlertSource, DueAlert, TimerFile, TimerSettings } from "../../shared/timers/types";
import { DAY } from "../../shared/units";

type Raise = (due: DueAlert, settings: TimerSettings) => void;

/** Raises every alert moment once. */
export class AlertTicker {
  /** The schedule comes first: should another source fail, its own alerts are already raised. */
  private readonly sources: AlertSource[];
  /** When each moment that was raised, or dropped in quiet hours, had fallen due. */
  private readonly told = new Map<string, number>();

  constructor(
    file: TimerFile,
    private readonly settings: () => TimerSettings,
    private readonly raise: Raise,
  ) {
    this.sources = [(now, settings) => dueAlerts(file, settings, now)];
  }

  addSource(source: AlertSource): void {
    this.sources.push(source);
  }

  tick(now: number): void {
    for (const [key, at] of this.told) {
      // What a clock that was ahead told too early is told again in time.
      if (now - at > DAY || at - now > GRACE_MS) this.told.delete(key);
    }
    const settings = this.settings();
    if (!settings.master) return;
    const quiet = inQuietHours(new Date(now).getHours(), settings.quiet);
    for (const source of this.sources) {
      for (const due of source(now, settings)) {
        if (this.told.has(due.key)) continue;
        this.told.set(due.key, due.at);
        // A moment of the quiet hours counts as told: it must not sound when they end.
        if (!quiet) this.raise(due, settings);
      }
    }
  }
}
