import { expect, test } from "vitest";
import { IDLE_METER_STATE, type MeterState } from "../../shared/meter/types";
import { missingNamesWords } from "./status-words";
import { pastFight, playerRow } from "./test-rows";

const fightOf = (...names: (string | null)[]) =>
  pastFight(1, { players: names.map(name => playerRow({ name })) });

test.each<[string, Partial<MeterState>, boolean]>([
  ["the reading began in the middle of a dungeon", {}, true],
  ["everybody is known all the same", { history: [fightOf("Me")] }, false],
  ["a stranger is unknown after a zone-in", { map: 600001 }, false],
  ["the game isn't read any more", { status: "refused" }, false],
])("names come with the next zone: %s", (_, known, isSaid) => {
  const source = { ...IDLE_METER_STATE.source, kind: "live" } as const;
  const state = { ...IDLE_METER_STATE, source, status: "reading", history: [fightOf("Me", null)] };
  expect(missingNamesWords({ ...state, ...known } as MeterState) !== null).toBe(isSaid);
});
