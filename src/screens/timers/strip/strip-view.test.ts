import { expect, test } from "vitest";
import { TIMERS } from "../../../../shared/timers/shipped";
import type { Timer } from "../../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../../shared/units";
import {
  blockPlace,
  hourTicks,
  laneShift,
  positionOf,
  resetLabels,
  stripView,
  tickLabels,
  windowStage,
} from "./strip-view";

/** Noon of the computer's own clock, wherever the test runs. */
const now = new Date(2026, 9, 20, 12).getTime();
/** 12.5 hours: one hour is 8 %, and 80 pixels. */
const view = stripView(now, 12, 1000);

const timerOf = (id: string) => TIMERS.find(timer => timer.id === id) as Timer;

function placeOf(id: string, startsIn: number, minutes: number, clock12 = false) {
  const start = now + startsIn * MINUTE;
  const window = { timer: timerOf(id), start, end: start + minutes * MINUTE };
  return blockPlace(window, view, view.start, clock12);
}

test("a block lies where its window does, with what it has room for", () => {
  const portal = { portal: expect.closeTo(100 / 6), hasFace: true, hasTime: true, isThin: false };
  expect(placeOf("spacetime-rift", 30, 60)).toEqual({
    left: expect.closeTo(8),
    width: expect.closeTo(8),
    ...portal,
  });
  // The time is longer there.
  expect(placeOf("spacetime-rift", 30, 60, true)).toMatchObject({ hasFace: true, hasTime: false });
  // A dark portrait needs more room than a plain picture.
  expect(placeOf("artifact-siege", 60, 25)?.hasFace).toBe(true);
  expect(placeOf("watcher-kaira", 60, 25)?.hasFace).toBe(false);
  expect(placeOf("shugo-festival", 60, 120)).toMatchObject({ hasFace: false, hasTime: false });
  expect(placeOf("black-cloud-merchant", 60, 0)).toMatchObject({ width: 0.6, isThin: true });
});

test("the edges cut a block off", () => {
  const begun = placeOf("spacetime-rift", -60, 60);
  expect(begun).toMatchObject({ left: 0, width: expect.closeTo(4), portal: null });
  expect(placeOf("spacetime-rift", 12 * 60 - 15, 60)).toMatchObject({ hasFace: false });
  expect(placeOf("spacetime-rift", -100, 60)).toBeNull();
  expect(placeOf("spacetime-rift", 12 * 60 + 1, 60)).toBeNull();
});

test("a block keeps its place in a lane that moves with time", () => {
  const later = stripView(now + HOUR, 12, 1000);
  const start = now + 3 * HOUR;
  const window = { timer: timerOf("spacetime-rift"), start, end: start + HOUR };
  const place = blockPlace(window, later, view.start, false);
  expect(place).toEqual(blockPlace(window, view, view.start, false));
  expect((place?.left ?? 0) + laneShift(later, view.start) / 10).toBeCloseTo(
    positionOf(start, later),
  );
});

test("hours get labels where there is room", () => {
  const labelsOf = (at: number, hours: number, width: number, clock12 = false) => {
    const view = stripView(at, hours, width);
    return tickLabels(hourTicks(view, hours), view, clock12).map(({ at, day, endsAtTick }) =>
      [new Date(at).getHours(), day, endsAtTick && "ends"]
        .filter(part => part || part === 0)
        .join(" "),
    );
  };
  // "Now" takes the place of 12.
  expect(labelsOf(now, 12, 1000)).toEqual(["15", "18", "21", "0 Wed ends"]);
  expect(labelsOf(now, 24, 1000)).toEqual(["18", "0 Wed", "6", "12 ends"]);
  expect(labelsOf(now + 2 * HOUR, 12, 600)).toEqual(["15", "18", "21", "0 Wed"]);
  expect(labelsOf(now + 2 * HOUR, 12, 600, true)).toEqual(["18", "21", "0 Wed"]);
});

test("a reset is named unless it is close, and to its left near the edge", () => {
  const markers = [49, 50, 700].map(minutes => ({ at: now + minutes * MINUTE, name: "Reset" }));
  expect(resetLabels(markers, view).map(({ isFlipped }) => isFlipped)).toEqual([false, true]);
});

test.each([
  ["past", -60, 60],
  ["live", -10, 60],
  ["ending", -59, 60],
  ["past", 0, 0],
  ["next", 20, 60],
  ["later", 80, 60],
])("%s: a window that starts in %i minutes and lasts %i", (stage, startsIn, minutes) => {
  const start = now + startsIn * MINUTE;
  const window = { start, end: start + minutes * MINUTE };
  expect(windowStage(window, now, now + 20 * MINUTE)).toBe(stage);
});
