import { localZone } from "../timers/zones";
import { dateWords, dayWords } from "./dates";
import { twoDigits } from "./numbers";

/** 07:30 */
export function hhmm(instant: number): string {
  const date = new Date(instant);
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

/** 10:00 PM, 22:00 */
export function hourWords(hour: number, clock12: boolean): string {
  return minuteWords(60 * hour, clock12);
}

/** 10:30 PM, 22:30: a minute of the day. */
export function minuteWords(minute: number, clock12: boolean): string {
  const [hour, rest] = [Math.floor(minute / 60), twoDigits(minute % 60)];
  if (!clock12) return `${twoDigits(hour)}:${rest}`;
  return `${hour % 12 || 12}:${rest} ${hour < 12 ? "AM" : "PM"}`;
}

const formatters = new Map<string, Intl.DateTimeFormat>();

/** 1:05 PM, or 13:05 as the computer's own language writes it; in its own zone unless one is given. */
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

/**
 * 21:30, and its day unless that is today: "Tomorrow 08:00". A week ago and before it is the date
 * alone, since a weekday would name a later day.
 */
export function dayTimeWords(instant: number, now: number, clock12: boolean): string {
  const today = new Date(now);
  const lastWeek = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 6);
  if (instant < lastWeek.getTime()) return dateWords(instant);
  const day = dayWords(instant, now);
  const time = timeWords(instant, clock12);
  return day === "Today" ? time : `${day} ${time}`;
}
