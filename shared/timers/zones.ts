import { DAY } from "../units";

export interface WallClock {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
  readonly day: number;
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
  /** 0 is Sunday. */
  readonly weekday: number;
}

/** Where the computer is at this moment. */
export const zoneNow = () => new Intl.DateTimeFormat().resolvedOptions().timeZone;

export function isZone(name: string): boolean {
  try {
    return new Intl.DateTimeFormat("en-US", { timeZone: name }) !== null;
  } catch {
    return false;
  }
}

/**
 * The computer's own zone; the same until `findLocalZone` looks whether a laptop has travelled. Pages are
 * drawn anew then: keep no times in words outside of what React draws.
 */
export let localZone = zoneNow();

export function findLocalZone(): void {
  localZone = zoneNow();
}

/** What a zone's clock on the wall shows at an instant. */
export function wallOf(instant: number, zone: string): WallClock {
  const wall = new Date(instant + offsetAt(instant, zone));
  return {
    year: wall.getUTCFullYear(),
    month: wall.getUTCMonth() + 1,
    day: wall.getUTCDate(),
    hour: wall.getUTCHours(),
    minute: wall.getUTCMinutes(),
    second: wall.getUTCSeconds(),
    weekday: wall.getUTCDay(),
  };
}

/** The instant at which a zone's clock shows a date and time; months and days may run over. */
export function instantOf(
  zone: string,
  year: number,
  month: number,
  day: number,
  hour: number,
  minute: number,
): number {
  return instantOfWall(Date.UTC(year, month - 1, day, hour, minute), zone);
}

/**
 * The instant of a date and time that is given as if it were UTC.
 *
 * What daylight saving skips comes an hour later by the clock east of UTC, and an hour earlier west of it.
 * Of a time that it repeats, this is the second east of UTC and the first west of it.
 */
export function instantOfWall(wall: number, zone: string): number {
  const guess = wall - offsetAt(wall, zone);
  return wall - offsetAt(guess, zone);
}

/** How far a zone's clock is ahead of UTC, in milliseconds. */
export function offsetAt(instant: number, zone: string): number {
  if (zone === "UTC") return 0;
  const offsets = offsetsOfDay(Math.floor(instant / DAY), zone);
  return instant < offsets.change ? offsets.before : offsets.after;
}

/** A zone's offsets on one day of UTC: no zone changes its clock twice within a day. */
interface DayOffsets {
  readonly before: number;
  readonly after: number;
  readonly change: number;
}

const zones = new Map<string, Map<number, DayOffsets>>();

// Asking the formatter takes microseconds, and one look at the schedule needs tens of thousands
// of offsets: each day is asked about once.
function offsetsOfDay(day: number, zone: string): DayOffsets {
  const known = zones.get(zone)?.get(day);
  if (known) return known;
  const days = zones.get(zone) ?? new Map<number, DayOffsets>();
  const offsets = askDay(day * DAY, zone);
  zones.set(zone, days.set(day, offsets));
  return offsets;
}

function askDay(start: number, zone: string): DayOffsets {
  const before = askOffset(start, zone);
  const after = askOffset(start + DAY, zone);
  if (before === after) return { before, after, change: start };
  let last = start;
  let change = start + DAY;
  while (change - last > 1) {
    const middle = Math.floor((last + change) / 2);
    if (askOffset(middle, zone) === before) last = middle;
    else change = middle;
  }
  return { before, after, change };
}

const formatters = new Map<string, Intl.DateTimeFormat>();

function askOffset(instant: number, zone: string): number {
  let formatter = formatters.get(zone);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat("en-US", {
      timeZone: zone,
      // The 24-hour option writes midnight as 24 in some versions.
      hourCycle: "h23",
      year: "numeric",
      month: "numeric",
      day: "numeric",
      hour: "numeric",
      minute: "numeric",
      second: "numeric",
    });
    formatters.set(zone, formatter);
  }
  const parts: Record<string, number> = {};
  for (const part of formatter.formatToParts(instant)) parts[part.type] = Number(part.value);
  const { year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0 } = parts;
  return Date.UTC(year, month - 1, day, hour, minute, second) - Math.floor(instant / 1000) * 1000;
}
