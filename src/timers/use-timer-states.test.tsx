// @vitest-environment happy-dom
import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { customAsTimer } from "../../shared/timers/custom-timers";
import { useTimerStates } from "./use-timer-states";

test("states follow a start at once, and otherwise stay the same from second to second", () => {
  const start = Date.parse("2026-10-20T18:00:07Z");
  const rule = { type: "once", clock: "utc", start: new Date(start).toISOString() } as const;
  const timers = [customAsTimer({ id: "custom-00000001", name: "Raid", rule, minutes: 1 })];
  const zoneOf = () => "UTC";
  const { result, rerender } = renderHook(now => useTimerStates(timers, zoneOf, now), {
    initialProps: start - 2000,
  });
  const before = result.current;
  rerender(start - 1000);
  expect(result.current).toBe(before);
  rerender(start);
  expect(result.current.get("custom-00000001")?.running).toEqual({ start, end: start + 60_000 });
});
