import { describe, expect, test } from "vitest";
import { edgeBounds, homePlace, panelBounds, platePlace } from "./places";

/** A made-up screen whose taskbar is at the bottom, with another screen to its left. */
const AREA = { x: 0, y: 0, width: 1920, height: 1040 };

describe("the plate near an edge", () => {
  test.each([
    ["a wider window moves left just enough", [1460, 24], [660, 300], [1260, 24]],
    ["a taller window moves up just enough", [24, 900], [360, 300], [24, 740]],
    ["never past the left edge", [100, 24], [2400, 300], [0, 24]],
    ["what fits stays", [1560, 740], [360, 300], [1560, 740]],
    ["what hangs past the left and top edge hangs on", [-200, -30], [360, 300], [-200, -30]],
  ])("%s", (_, [x = 0, y = 0], [width = 0, height = 0], [left, top]) => {
    expect(platePlace({ x, y }, { width, height }, AREA)).toEqual({ x: left, y: top });
  });
});

describe("the Encounters panel", () => {
  test.each([
    ["opens to the right", [24, 24], [392, 24]],
    ["flips to the left where only that has room", [1460, 24], [1212, 24]],
    ["keeps its bottom on the screen", [24, 900], [392, 640]],
    ["keeps its top on the screen", [24, -50], [392, 0]],
  ])("%s", (_, [x = 0, y = 0], [left, top]) => {
    const plate = { x, y, width: 360, height: 200 };
    expect(panelBounds(plate, 400, AREA)).toEqual({ x: left, y: top, width: 240, height: 400 });
  });

  test("stays to the right where neither side has room", () => {
    const narrow = { ...AREA, width: 600 };
    const plate = { x: 100, y: 24, width: 360, height: 200 };
    expect(panelBounds(plate, 400, narrow).x).toBe(468);
  });
});

test.each([
  ["never moved", { x: null, y: null }, { x: 24, y: 24 }],
  ["moved", { x: 700, y: 80 }, { x: 700, y: 80 }],
  ["on the taskbar", { x: 700, y: 1045 }, { x: 700, y: 1045 }],
  ["on a screen that was unplugged", { x: 2500, y: 80 }, { x: 24, y: 24 }],
])("home of a plate that is %s", (_, kept, home) => {
  const screens = { primaryWorkArea: () => AREA, displayFor: () => ({ ...AREA, height: 1080 }) };
  expect(homePlace(kept, { width: 360, height: 160 }, screens)).toEqual(home);
});

test.each([
  ["as asked", 300, 232, { x: 0, y: 300, height: 232 }],
  ["whole on the screen", 5000, 232, { x: 0, y: 808, height: 232 }],
  ["no taller than the screen", 300, 8000, { x: 0, y: 0, height: 1040 }],
])("a window at the left edge stands %s", (_, y, height, expected) => {
  expect(edgeBounds(y, { width: 284, height }, AREA)).toEqual({ ...expected, width: 284 });
});
