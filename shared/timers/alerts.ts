import { PRODUCT_NAME } from "../constants";
import { MINUTE } from "../units";
import { durationWords } from "../words/spans";
import { allTimers } from "./custom-timers";
import { windowsBetween, zoneFor } from "./schedule";
import { alertRuleFor } from "./settings";
import type { Tone } from "./tones";
import type {
  AlertRule,
  DueAlert,
  QuietHours,
  Timer,
  TimerAlert,
  TimerFile,
  TimerSettings,
} from "./types";

/** How late a moment may still be raised. */
export const GRACE_MS = 2 * MINUTE;
/** How long before a start the page learns that it has to count down to it. */
const COUNTDOWN_PUSH_MS = MINUTE;

/** Every alert moment of the timers whose time has come and whose grace has not run out. */
export function dueAlerts(file: TimerFile, settings: TimerSettings, now: number): DueAlert[] {
  if (!settings.master) return [];
  return allTimers(file, settings.custom)
    .flatMap(timer => dueOfTimer(timer, file, settings, now))
    .sort((a, b) => a.at - b.at);
}

/** The rule by which a timer alerts, or null when it never does. */
export function activeAlertRule(timer: Timer, settings: TimerSettings): AlertRule | null {
  if (timer.kind === "season" || timer.global === false) return null;
  if (settings.hidden.includes(timer.id)) return null;
  const rule = alertRuleFor(timer, settings);
  return rule.on ? rule : null;
}

export function inQuietHours(hour: number, quiet: QuietHours | null): boolean {
  if (!quiet) return false;
  const { from, to } = quiet;
  return from <= to ? from <= hour && hour < to : from <= hour || hour < to;
}

/** The text of a desktop notification that is shown at `now`: "Spawns in 5 min · 21:30". */
export function alertBody(due: DueAlert, clock12: boolean, now: number): string {
  if (due.body !== undefined) return due.body;
  if (due.moment === "portal") return "Portal closes in 1 min";
  // What is left, not the lead: an alert may come some time after its moment.
  const when = due.moment === "start" ? "now" : inMinutes(due.start - now);
  // As the computer's own language writes it, and with two digits for the hour on both clocks.
  const time = new Date(due.start).toLocaleTimeString(undefined, {
    hour: "2-digit",
    minute: "2-digit",
    hourCycle: clock12 ? "h12" : "h23",
  });
  return `${verbOf(due.timer)} ${when} · ${time}`;
}

/** in 5 min */
export function inMinutes(milliseconds: number): string {
  return `in ${durationWords(Math.max(1, Math.ceil(milliseconds / MINUTE)))}`;
}

export function alertPayload(due: DueAlert, settings: TimerSettings): TimerAlert {
  const { timer, moment, lead, start } = due;
  return {
    id: timer.id,
    name: timer.name,
    kind: timer.kind,
    moment,
    lead,
    start,
    tone: due.tone ?? settings.tone,
    volume: settings.volume,
    repeat: settings.repeat,
    countdown10: moment === "countdown",
    speak: settings.speak,
  };
}

export function testPayload(settings: TimerSettings, now: number, tone?: Tone | null): TimerAlert {
  return {
    id: "test",
    name: PRODUCT_NAME,
    kind: "event",
    moment: "test",
    lead: 0,
    start: now,
    tone: tone ?? settings.tone,
    volume: settings.volume,
    repeat: settings.repeat,
    countdown10: false,
    speak: false,
  };
}

function dueOfTimer(
  timer: Timer,
  file: TimerFile,
  settings: TimerSettings,
  now: number,
): DueAlert[] {
  const rule = activeAlertRule(timer, settings);
  if (!rule) return [];
  const zone = zoneFor(timer.rule, file, settings.region);
  const due = momentsOf(timer, rule, settings).flatMap(moment => {
    const latest = now + moment.before;
    const windows = windowsBetween(timer, zone, latest - moment.grace + 1, latest);
    return windows.map(({ start }) => ({ ...moment, start }));
  });
  // Of what falls due at once, the earlier window tells its "now" before the later one its "in an hour".
  due.sort((a, b) => a.start - b.start);
  return due.map(({ moment, lead, before, grace, start }) => {
    const key = `${timer.id}:${start}:${moment === "lead" || moment === "start" ? lead : moment}`;
    const at = start - before;
    // A portal's alert lapses as it closes.
    const target = moment === "portal" ? at + grace : start;
    return { key, timer, moment, lead, start: target, at, tone: rule.tone };
  });
}

/** One alert that each window of a timer has. */
export interface WindowMoment extends Pick<DueAlert, "moment" | "lead"> {
  /** How long before the window's start it falls due; less than 0 after the start. */
  readonly before: number;
  /** How long it may still be raised. */
  readonly grace: number;
}

export function momentsOf(timer: Timer, rule: AlertRule, settings: TimerSettings): WindowMoment[] {
  const moments: WindowMoment[] = rule.leads.map(lead => {
    const before = lead * MINUTE;
    return { moment: "lead", lead, before, grace: Math.min(GRACE_MS, before) };
  });
  if (rule.atStart) moments.push({ moment: "start", lead: 0, before: 0, grace: GRACE_MS });
  if (settings.portalClose && timer.portal !== undefined && timer.portal > 1) {
    const before = (1 - timer.portal) * MINUTE;
    moments.push({ moment: "portal", lead: 1, before, grace: MINUTE });
  }
  if (settings.countdown10 && settings.sound) {
    const before = COUNTDOWN_PUSH_MS;
    moments.push({ moment: "countdown", lead: 1, before, grace: before });
  }
  return moments;
}

function verbOf(timer: Timer): string {
  if (timer.kind === "reset" && timer.minutes === 0) return "Resets";
  if (timer.kind === "boss") return "Spawns";
  return timer.kind === "shop" ? "Restocks" : "Starts";
}
