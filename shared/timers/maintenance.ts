import type { RegionId } from "../regions";
import { DAY } from "../units";
import { isCustomId } from "./custom-timers";
import { windowsBetween, zoneFor } from "./schedule";
import type { Timer, TimerFile, TimerWindow } from "./types";

const MAINTENANCE = "weekly-maintenance";

/** The usual maintenance that an instant falls into. Some weeks it is shorter, or left out. */
export function maintenanceAt(at: number, file: TimerFile, region: RegionId): TimerWindow | null {
  const timer = file.timers.find(({ id }) => id === MAINTENANCE);
  if (!timer) return null;
  const zone = zoneFor(timer.rule, file, region);
  return windowsBetween(timer, zone, at - DAY, at).find(({ end }) => end > at) ?? null;
}

/** Whether a timer tells of something to play, which takes servers that are up. */
export function isPlayed({ id, kind }: Pick<Timer, "id" | "kind">): boolean {
  return kind !== "reset" && !isCustomId(id);
}

/**
 * Whether the servers are usually down for what an alert tells at `at` of a start. A reset comes all the
 * same, but from when they are down nobody can do anything before it.
 */
export function isDownFor(
  timer: Timer,
  { at, start }: { readonly at: number; readonly start: number },
  file: TimerFile,
  region: RegionId,
): boolean {
  if (isCustomId(timer.id) || timer.id === MAINTENANCE) return false;
  return maintenanceAt(isPlayed(timer) ? start : at, file, region) !== null;
}
