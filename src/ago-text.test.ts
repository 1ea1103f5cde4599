import { expect, test } from "vitest";
import { HOUR } from "../shared/timers/units";
import { agoText } from "./ago-text";

test.each([
  [44_000, "just now"],
  [45_000, "1 min ago"],
  [HOUR - 1000, "59 min ago"],
  [HOUR, "1 h ago"],
  [47 * HOUR, "1 d ago"],
])("%d ms ago reads %s", (ago, text) => {
  expect(agoText(1000, 1000 + ago)).toBe(text);
});
