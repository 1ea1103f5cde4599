// @vitest-environment happy-dom
import { act, fireEvent, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { useRecentInput } from "./use-recent-input";

test("input counts as recent for fifteen seconds", () => {
  vi.useFakeTimers();
  const { result } = renderHook(useRecentInput);
  const after = (ms: number) => {
    act(() => void vi.advanceTimersByTime(ms));
    return result.current;
  };
  expect([after(14_000), after(2_000)]).toEqual([true, false]);
  fireEvent.pointerMove(document.body);
  expect(result.current).toBe(true);
  after(10_000);
  fireEvent.keyDown(document.body);
  expect([after(14_000), after(2_000)]).toEqual([true, false]);
  vi.useRealTimers();
});
