import type { Notifications } from "../../desktop/types";
import { isBackHome } from "../../shared/checklist/own-characters";
import { PRODUCT_NAME } from "../../shared/constants";
import type { RegionId } from "../../shared/regions";
import { alertBody, alertPayload, testPayload } from "../../shared/timers/alerts";
import { nextAlertOf } from "../../shared/timers/next-alert";
import { applyTimerPatch, readTimerSettings, withRegions } from "../../shared/timers/settings";
import type { Tone } from "../../shared/timers/tones";
import type {
  AlertSource,
  DueAlert,
  KeptTimerSettings,
  TimerAlert,
  TimerFile,
  TimerSettings,
  TimersView,
} from "../../shared/timers/types";
import type { SettingsFile } from "../settings-file";
import { SettingsStore } from "../settings-store";
import { unattended } from "../unattended";
import { AlertTicker } from "./alert-ticker";

const TICK_MS = 15_000;

export interface TimersDoors {
  readonly file: TimerFile;
  readonly settingsFile: SettingsFile;
  /** Where the player plays: that region holds until he chooses one. */
  readonly home: () => RegionId;
  readonly notifications: Notifications;
  /** Has the application window play an alert; false when there is no such window. */
  readonly play: (alert: TimerAlert) => boolean;
  /** Brings the application window forward. */
  readonly focus: () => void;
  /** Told after every change of the settings. */
  readonly changed: (settings: TimerSettings) => void;
}

/** The schedule, the player's timer settings, and the alerts that follow from both. */
export class Timers {
  readonly file: TimerFile;
  private readonly settings: SettingsStore<KeptTimerSettings>;
  private readonly alerts: AlertTicker;
  private ticker: NodeJS.Timeout | null = null;
  /** The region that was in force when anybody was last told. */
  private region: RegionId;

  constructor(private readonly doors: TimersDoors) {
    const { file, settingsFile } = doors;
    this.file = file;
    let isOldForm = false;
    this.settings = new SettingsStore(settingsFile, "timers", {
      read: stored => {
        const { settings, folded } = readTimerSettings(stored, file);
        // Older versions kept the player's region for the sake of such a timer, which now has its own.
        const isBound = settings.custom.some(({ rule }) => "at" in rule && !rule.region);
        isOldForm = folded || isBound;
        const { region } = settings;
        const isHome = isBound && region === doors.home();
        const seen = region ?? doors.home();
        return withRegions({ ...settings, region: isHome ? null : region }, seen);
      },
      change: (kept, patch) => {
        const seen = kept.region ?? doors.home();
        const settings = withRegions(applyTimerPatch(kept, patch, file), seen);
        const isBack = isBackHome(kept.region, settings.region, doors.home());
        return isBack ? { ...settings, region: null } : settings;
      },
    });
    settingsFile.onFound(() => this.tellAll());
    // The older form reads just as well at the next start, should this write fail.
    if (isOldForm) unattended("timers", () => this.settings.update({}))();
    this.alerts = new AlertTicker(
      file,
      () => this.get(),
      (due, settings) => this.raise(due, settings),
      (due, settings) => doors.play({ ...alertPayload(due, settings), countdown10: false }),
    );
    this.region = this.get().region;
    doors.notifications.onClick(doors.focus);
  }

  get(): TimerSettings {
    const kept = this.settings.get();
    return { ...kept, region: kept.region ?? this.doors.home() };
  }

  view(): TimersView {
    return {
      file: this.file,
      settings: this.get(),
      notifications: this.doors.notifications.areSupported(),
    };
  }

  /** Fails when the settings can't be written; they hold all the same. */
  update(patch: unknown): TimerSettings {
    const { custom } = this.get();
    try {
      this.settings.update(patch);
      return this.get();
    } finally {
      this.alerts.passOver(custom, Date.now());
      this.tellAll();
    }
  }

  /** Until the player has chosen a region, it is the one where he plays. */
  follow(): void {
    if (this.get().region !== this.region) this.tellAll();
  }

  addAlertSource(source: AlertSource): void {
    this.alerts.addSource(source);
  }

  /** Raises what is due now, and from then on whatever falls due. */
  start(): void {
    if (this.ticker) return;
    const tickOn = () => {
      const now = Date.now();
      let wait = TICK_MS - (now % TICK_MS);
      unattended("timers", () => {
        this.follow();
        // An own countdown starts at any second: a tick falls on each alert, so no tone is late.
        const next = nextAlertOf(this.file, this.get(), now, wait);
        if (next) wait = next.at - now;
        this.alerts.tick(now);
      })();
      this.ticker = setTimeout(tickOn, wait);
    };
    tickOn();
  }

  stop(): void {
    if (this.ticker) clearTimeout(this.ticker);
    this.ticker = null;
  }

  /** Shows the player what an alert is like; false when no notification could be shown. */
  test(): boolean {
    if (this.get().sound) this.testSound();
    return this.notify(PRODUCT_NAME, "This is how an alert looks.");
  }

  /** Plays a tone as an alert would, even with the sound off. */
  testSound(tone?: Tone | null): boolean {
    return this.doors.play(testPayload(this.get(), Date.now(), tone));
  }

  private tellAll(): void {
    const settings = this.get();
    this.region = settings.region;
    this.alerts.heed(Date.now());
    this.doors.changed(settings);
  }

  private raise(due: DueAlert, settings: TimerSettings): void {
    if (due.moment !== "countdown") {
      this.notify(due.title ?? due.timer.name, alertBody(due, settings.clock12, Date.now()));
    }
    if (settings.sound && !due.isDown) this.doors.play(alertPayload(due, settings));
  }

  private notify(title: string, body: string): boolean {
    const { notifications } = this.doors;
    return notifications.areSupported() && notifications.show(title, body);
  }
}
