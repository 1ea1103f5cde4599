import { expect, test } from "vitest";
import { IDLE_METER_STATE, type MeterState } from "../../shared/meter/types";
import { missingNamesWords } from "./status-words";

test.each<[string, Partial<MeterState>, boolean]>([
  ["the reading began in the middle of a dungeon", {}, true],
  ["everybody is known", { awaitsNames: false }, false],
  ["the game isn't read any more", { status: "refused" }, false],
  ["a recording has no next zone", { source: { ...IDLE_METER_STATE.source, kind: "file" } }, false],
])("names come with the next zone: %s", (_, known, isSaid) => {
  const source = { ...IDLE_METER_STATE.source, kind: "live" } as const;
  const state: MeterState = { ...IDLE_METER_STATE, source, status: "reading", awaitsNames: true };
  expect(missingNamesWords({ ...state, ...known }) !== null).toBe(isSaid);
});
