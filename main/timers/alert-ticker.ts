import { dueAlerts, GRACE_MS, inQuietHours } from "../../shared/timers/alerts";
import type { AlertSource, DueAlert, TimerFile, TimerSettings } from "../../shared/timers/types";
import { DAY } from "../../shared/units";

type Tell = (due: DueAlert, settings: TimerSettings) => void;

/** Raises every alert moment once. */
export class AlertTicker {
  /** The schedule comes first: should another source fail, its own alerts are already raised. */
  private readonly sources: AlertSource[];
  /** When each moment that was raised, or dropped in quiet hours, had fallen due. */
  private readonly told = new Map<string, number>();
  /** The countdowns that were raised; some may have come to their start. */
  private counting: readonly DueAlert[] = [];

  constructor(
    private readonly file: TimerFile,
    private readonly settings: () => TimerSettings,
    private readonly raise: Tell,
    /** Ends a countdown that was raised. */
    private readonly silence: Tell,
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
        // What falls due in quiet hours counts as told: it must not sound when they end.
        this.told.set(due.key, due.at);
        if (quiet) continue;
        this.raise(due, settings);
        if (due.moment === "countdown") this.counting = [...this.running(now), due];
      }
    }
  }

  /** Ends the countdowns that nobody wants any more, once the settings have changed. */
  heed(now: number): void {
    const running = this.running(now);
    if (running.length === 0) return;
    const settings = this.settings();
    const isQuiet = inQuietHours(new Date(now).getHours(), settings.quiet);
    const due = isQuiet ? [] : dueAlerts(this.file, settings, now);
    const wanted = new Set(due.map(({ key }) => key));
    this.counting = running.filter(({ key }) => wanted.has(key));
    for (const ended of running.filter(({ key }) => !wanted.has(key))) {
      // Wanted again, it may go on.
      this.told.delete(ended.key);
      this.silence(ended, settings);
    }
  }

  private running(now: number): readonly DueAlert[] {
    return this.counting.filter(({ start }) => now < start);
  }
}
