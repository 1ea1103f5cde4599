import { expect, test } from "vitest";
import { codeChecksum, DAMAGED_CODE, NEWER_CODE, writeShareCode } from "../share-code";
import type { CustomFields } from "./custom-timers";
import { readTimerCode, TIMER_CODE, timerCode } from "./timer-code";

const RAID: CustomFields = {
  name: "Raid",
  rule: { type: "daily", clock: "server", at: ["20:00"] },
  minutes: 60,
};

test("a code is the same on every computer", () => {
  expect(codeChecksum("abc")).toBe("fq8b");
  expect(timerCode(RAID, "eu")).toMatch(/^VAEL2TIMER:[\w-]+:t0fg$/);
});

test.each<CustomFields>([
  RAID,
  { ...RAID, name: "Café? 龍 🐉 ~>" },
  { ...RAID, rule: { type: "once", clock: "utc", start: "2026-03-01T18:30:00.000Z" } },
  {
    ...RAID,
    rule: { type: "interval", clock: "utc", everyMinutes: 90, from: "2026-03-01T18:30:07.000Z" },
  },
])("a timer survives a chat: %j", timer => {
  const code = timerCode(timer, "nae");
  expect(code).toMatch(/^[ -~]+$/);
  expect(readTimerCode(`paste this: ${code}, then add`)).toEqual({ timer, region: "nae" });
});

const coded = (record: object) => writeShareCode(TIMER_CODE.prefix, record);
const payload = (text: string) => `${TIMER_CODE.prefix}${text}:${codeChecksum(text)}`;

test.each([
  ["no code", "VAEL2TIMER", TIMER_CODE.none],
  ["another case", timerCode(RAID, "eu").toLowerCase(), TIMER_CODE.none],
  ["a changed letter", timerCode(RAID, "eu").replace("eyJ", "eyK"), DAMAGED_CODE],
  ["a cut payload", payload("abcde"), TIMER_CODE.unusable],
  ["bytes that are no text", payload("_w"), TIMER_CODE.unusable],
  ["no record", coded([]), TIMER_CODE.unusable],
  ["a version in words", coded({ ...RAID, v: "1" }), TIMER_CODE.unusable],
  ["a newer version, whatever it holds", coded({ v: 2 }), NEWER_CODE],
  ["a rule that own timers can't have", coded({ ...RAID, v: 1, rule: {} }), TIMER_CODE.unusable],
])("a code with %s is refused", (_, text, error) => {
  expect(readTimerCode(text)).toEqual({ error });
});

test("a strange region refuses no code", () => {
  expect(readTimerCode(coded({ ...RAID, v: 1, region: "moon" }))).toEqual({
    timer: RAID,
    region: null,
  });
});
