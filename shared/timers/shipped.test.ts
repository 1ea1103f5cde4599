import { expect, test } from "vitest";
import file from "#data/timers.json";
import type { TimerFile, TimerRule } from "./types";

const { clocks, timers } = file as TimerFile;

test("the schedule's clocks stand for time zones", () => {
  const isZone = (zone: string) => Intl.supportedValuesOf("timeZone").includes(zone);
  expect([clocks.reset, ...Object.values(clocks.server)].filter(zone => !isZone(zone))).toEqual([]);
});

test("every timer can be counted down to, under an id of its own", () => {
  const ids = timers.map(({ id }) => id);
  const slips = timers.flatMap(({ id, rule }, place) => [
    ...(ids.indexOf(id) === place ? [] : [`${id}: a second one`]),
    ...wrongTimes(rule).map(time => `${id}: ${time}`),
  ]);
  expect(slips).toEqual([]);
});

/** What a rule says that is no time. */
function wrongTimes(rule: TimerRule): (string | number)[] {
  const isDate = (text: string) => !Number.isNaN(Date.parse(text));
  switch (rule.type) {
    case "hourly":
      return [rule.minute].filter(minute => !(minute >= 0 && minute < 60));
    case "interval":
      return [rule.from].filter(from => !isDate(from));
    case "once":
      return [rule.start, rule.end ?? rule.start].filter(date => !isDate(date));
    case "daily":
    case "weekly":
      return [
        ...rule.at.filter(time => !/^([01]\d|2[0-3]):[0-5]\d$/.test(time)),
        ...(rule.type === "weekly" ? rule.days.filter(day => !(day >= 0 && day < 7)) : []),
      ];
  }
}
