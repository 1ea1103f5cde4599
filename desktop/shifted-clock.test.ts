import { createContext, runInContext } from "node:vm";
import { expect, test } from "vitest";
import { clockShift, shiftClock } from "./shifted-clock";

test("a page's clock starts at the given instant, and other dates stay", () => {
  const shift = clockShift(["--headless", "--clock=2026-10-20T18:00:00Z"]);
  const page = createContext();
  // Pages get the function as text.
  runInContext(`(${shiftClock})(${shift})`, page);
  const read = (code: string) => runInContext(code, page);

  expect(read("Math.round(Date.now() / 10_000)")).toBe(Date.UTC(2026, 9, 20, 18) / 10_000);
  expect(read("new Date().toISOString()")).toMatch(/^2026-10-20T18:00:0/);
  expect(read("Date()")).toMatch(/2026/);
  expect(read("new Date(0).toISOString()")).toBe("1970-01-01T00:00:00.000Z");
  expect(read("new Date() instanceof Date && Date.UTC(1970, 0)")).toBe(0);
});
