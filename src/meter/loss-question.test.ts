import { expect, test } from "vitest";
import { IDLE_METER_STATE, type MeterState } from "../../shared/meter/types";
import { lossQuestion } from "./loss-question";
import { pastFight } from "./test-rows";

test.each<[string, Partial<MeterState>, string]>([
  ["nothing yet", {}, "Press again to reset"],
  ["one past fight", { history: [pastFight(1)] }, "Press again: 1 past fight goes too"],
  ["two", { history: [pastFight(2), pastFight(1)] }, "Press again: 2 past fights go too"],
])("with %s to lose", (_, known, question) => {
  expect(lossQuestion({ ...IDLE_METER_STATE, ...known }, "reset")).toBe(question);
});
