import { expect, test } from "vitest";
import shipped from "#data/timers.json";
import { nextResets, resetTimes } from "../../../shared/checklist/resets";
import type { TimerFile } from "../../../shared/timers/types";
import { resetPieces } from "./resets";
import { clearsWords } from "./rows/clears-words";

const FILE = shipped as TimerFile;
const SUMMER = Date.parse("2026-10-14T12:00Z");
const WINTER = Date.parse("2026-12-14T12:00Z");

test("what the page says of a reset follows its rule", () => {
  const rule = { type: "weekly", clock: "reset", days: [4], at: ["14:00"] } as const;
  const timers = FILE.timers.map(timer =>
    timer.id === "weekly-reset" ? { ...timer, rule } : timer,
  );
  const said = (file: TimerFile, clock12 = false) => {
    const times = resetTimes(file, "eu", nextResets(file, "eu", SUMMER), clock12);
    const [, weekly] = resetPieces(file, "eu", SUMMER, clock12);
    return [weekly?.title, clearsWords({ resetsAt: "weekly", task: null }, times), times.daily];
  };
  const words = (when: string, daily = "16:00 Seoul time, 07:00 UTC") => [
    `The weekly rows clear: ${when}`,
    `At the weekly reset: ${when}`,
    daily,
  ];
  expect(said(FILE)).toEqual(words("Wednesday, 16:00 Seoul time"));
  expect(said({ ...FILE, timers })).toEqual(words("Thursday, 14:00 Seoul time"));
  expect(said(FILE, true)).toEqual(
    words("Wednesday, 4:00 PM Seoul time", "4:00 PM Seoul time, 7:00 AM UTC"),
  );
});

test.each([
  ["apart", SUMMER, /^in /, "now 1 h before the daily reset"],
  ["together", WINTER, /^turns over with the daily reset$/, "now the moment of the daily reset"],
])("attendance and the daily reset: %s", (_, now, count, end) => {
  const attendance = resetPieces(FILE, "eu", now, false)[2];
  expect(attendance?.count).toMatch(count);
  expect(attendance?.title).toBe(`Both attendance logs turn over at 11 PM Pacific time, ${end}`);
});
