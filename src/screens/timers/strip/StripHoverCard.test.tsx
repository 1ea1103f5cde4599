// @vitest-environment happy-dom
import { cleanup, render } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { TIMERS } from "../../../../shared/timers/shipped";
import type { Timer } from "../../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../../shared/units";
import { StripHoverCard } from "./StripHoverCard";

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test.each([
  ["daily-reset", "Resets in 1h 00m"],
  ["weekly-maintenance", "Starts in 1h 00m"],
])("%s %s", (id, words) => {
  const now = Date.parse("2026-10-21T05:30:00Z");
  vi.useFakeTimers({ now });
  const timer = TIMERS.find(timer => timer.id === id) as Timer;
  const [start, clock] = [now + HOUR, { clock12: false, server: null }];
  const end = start + timer.minutes * MINUTE;
  const { container } = render(<StripHoverCard {...{ timer, start, end, clock }} />);
  expect(container.querySelector(".tm-state")?.textContent).toBe(words);
});
