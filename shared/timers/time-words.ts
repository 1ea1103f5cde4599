import { durationWords, WEEKDAYS } from "./schedule-words";
import { localZone } from "./zones";

/** How a page shows times: the player's choice of clock, and the server's zone if shown beside. */
export interface ClockView {
  readonly clock12: boolean;
  readonly server: string | null;
}

const formatters = new Map<string, Intl.DateTimeFormat>();

/** 1:05 PM, or 13:05 as the computer's own language writes it. */
export function timeWords(instant: number, clock12: boolean, zone = localZone): string {
  const key = `${zone} ${clock12}`;
  let formatter = formatters.get(key);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat(clock12 ? "en-US" : undefined, {
      timeZone: zone,
      hour: clock12 ? "numeric" : "2-digit",
      minute: "2-digit",
      hourCycle: clock12 ? "h12" : "h23",
    });
    formatters.set(key, formatter);
  }
  return formatter.format(instant);
}

/** New York, of "America/New_York". */
export function zoneCity(zone: string): string {
  return zone.slice(zone.lastIndexOf("/") + 1).replaceAll("_", " ");
}

/** UTC, Berlin time */
export function zoneWords(zone: string): string {
  return zone === "UTC" ? zone : `${zoneCity(zone)} time`;
}

/** 21:00 Berlin; null when it is not shown or would repeat the computer's own time. */
export function serverTimeWords(instant: number, { clock12, server }: ClockView): string | null {
  if (server === null) return null;
  const time = timeWords(instant, clock12, server);
  return time === timeWords(instant, clock12) ? null : `${time} ${zoneCity(server)}`;
}

export function timeWithServer(instant: number, clock: ClockView): string {
  const server = serverTimeWords(instant, clock);
  const time = timeWords(instant, clock.clock12);
  return server === null ? time : `${time} · ${server}`;
}

/** Today, Tomorrow or a short weekday, by the computer's own calendar. */
export function dayWords(instant: number, now: number): string {
  const date = new Date(instant);
  const today = new Date(now);
  // The next date, not 24 hours on: a day of a clock change has 23 or 25.
  const tomorrow = new Date(today.getFullYear(), today.getMonth(), today.getDate() + 1);
  if (date.toDateString() === today.toDateString()) return "Today";
  if (date.toDateString() === tomorrow.toDateString()) return "Tomorrow";
  return WEEKDAYS[date.getDay()] ?? "";
}

/** An own timer's length as a sentence. */
export function lengthWords(timer: { readonly minutes: number }): string {
  return timer.minutes === 0 ? "An instant: no length." : `Lasts ${durationWords(timer.minutes)}.`;
}
