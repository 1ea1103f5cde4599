import { findLocalZone, isZone, localZone } from "../shared/timers/zones";

/**
 * Brings the main process to the zone that a page has found the computer in. Pages follow a laptop that travels
 * by themselves, but Node.js reads its zone anew only when the variable TZ changes. On Windows it takes the
 * variable's and keeps that; elsewhere it asks the system once the variable is gone. It must not stay: programs
 * that are started from here would not hear of the next journey.
 */
export function takeZone(zone: unknown): void {
  if (typeof zone !== "string" || zone === localZone || !isZone(zone)) return;
  process.env.TZ = zone;
  delete process.env.TZ;
  findLocalZone();
}
