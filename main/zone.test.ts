import { afterEach, expect, test, vi } from "vitest";
import { findLocalZone, localZone, zoneNow } from "../shared/timers/zones";
import { takeZone } from "./zone";

afterEach(() => {
  vi.unstubAllEnvs();
  findLocalZone();
});

test("the main process comes to the zone that a page has found", () => {
  vi.stubEnv("TZ", undefined);
  const found = zoneNow();
  const hour = () => new Date(0).getHours();
  const there = hour();
  vi.stubEnv("TZ", "Asia/Tokyo");
  findLocalZone();
  for (const refused of [null, "", "Nowhere/Land"]) takeZone(refused);
  expect([localZone, hour()]).toEqual(["Asia/Tokyo", 9]);
  takeZone(found);
  expect([localZone, hour(), process.env.TZ]).toEqual([found, there, undefined]);
});
