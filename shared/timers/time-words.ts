import { durationWords } from "../words/spans";
import { timeWords } from "../words/times";

/** How a page shows times: the player's choice of clock, and the server's zone if shown beside. */
export interface ClockView {
  readonly clock12: boolean;
  readonly server: string | null;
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

/** An own timer's length as a sentence. */
export function lengthWords(timer: { readonly minutes: number }): string {
  return timer.minutes === 0 ? "An instant: no length." : `Lasts ${durationWords(timer.minutes)}.`;
}
