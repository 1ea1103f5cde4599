import { expect, test } from "vitest";
import { type HoverSurroundings, placeBeside, placeNear } from "./hover-place";

const box = (left: number, top: number, width: number, height: number) => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
});

const WINDOW = { width: 1000, height: 700 };
const CARD = { width: 300, height: 200 };

test.each([
  ["right of the target", box(100, 50, 80, 20), CARD, { x: 192, y: 50 }],
  ["left of it near the right edge", box(800, 50, 80, 20), CARD, { x: 488, y: 50 }],
  ["at the window's edge when neither side has room", box(200, 50, 700, 20), CARD, { x: 8, y: 50 }],
  ["raised near the bottom", box(100, 650, 80, 20), CARD, { x: 192, y: 492 }],
  [
    "a card higher than the window keeps its head",
    box(100, 650, 80, 20),
    { width: 300, height: 900 },
    { x: 192, y: 8 },
  ],
])("a card stands %s", (_, target, card, place) => {
  expect(placeNear({ target, card, window: WINDOW, screenRight: 1920 })).toEqual(place);
});

test.each([
  ["level with its row, outside the window", {}, { x: 369, y: 90 }],
  ["lifted to the plate's bottom", { rowTop: 380 }, { x: 369, y: 260 }],
  ["never above the window", { rowTop: 80, box: box(0, 0, 360.4, 120) }, { x: 369, y: 0 }],
  ["near the row while the panel is open", { open: true }, { x: 8, y: 8 }],
])("beside the overlay plate a card stands %s", (_, panel, place) => {
  const around: HoverSurroundings = {
    target: box(30, 95, 100, 28),
    card: CARD,
    window: { width: 361, height: 120 },
    screenRight: 1920,
    panel: { box: box(0, 0, 360.4, 460), open: false, rowTop: 90, ...panel },
  };
  expect(placeBeside(around)).toEqual(place);
  expect(placeBeside({ ...around, screenRight: 668 })).toEqual(placeNear(around));
});
