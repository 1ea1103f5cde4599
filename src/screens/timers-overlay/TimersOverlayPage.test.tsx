// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { customAsTimer } from "../../../shared/timers/custom-timers";
import { defaultTimerSettings } from "../../../shared/timers/settings";
import {
  DEFAULT_TIMERS_OVERLAY,
  type TimersOverlaySettings,
} from "../../../shared/timers-overlay-types";
import { bridge } from "../../bridge";
import { TimersOverlayPage } from "./TimersOverlayPage";

const NOW = Date.parse("2026-10-20T18:00:01Z");
const RAID = customAsTimer({
  id: "raid",
  name: "Raid",
  rule: { type: "once", clock: "utc", start: new Date(NOW + 3000).toISOString() },
  minutes: 10,
});

let kept: TimersOverlaySettings;
let sent: Partial<TimersOverlaySettings>[];
let push: (settings: TimersOverlaySettings) => void;

/** Like the main process, which tells every page of a change before it answers. */
function change(patch: Partial<TimersOverlaySettings>) {
  kept = { ...kept, ...patch };
  push(kept);
  return kept;
}

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  kept = { ...DEFAULT_TIMERS_OVERLAY, shown: true };
  sent = [];
  vi.spyOn(bridge, "getTimersOverlay").mockImplementation(async () => kept);
  vi.spyOn(bridge, "onTimersOverlay").mockImplementation(listener => {
    push = listener;
    return () => {};
  });
  vi.spyOn(bridge, "setTimersOverlay").mockImplementation(async patch => {
    sent.push(patch);
    return change(patch);
  });
  const file = { clocks: { reset: "UTC", server: {} }, timers: [RAID] };
  const view = { file, settings: defaultTimerSettings(), notifications: true };
  vi.spyOn(bridge, "getTimers").mockImplementation(async () => view);
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const handle = () => screen.queryByTitle("Timers & Alerts");

test("the handle opens the list at its full height, and the list's button folds it", async () => {
  render(<TimersOverlayPage />);
  await wait(0);
  expect(handle()?.getAttribute("aria-label")).toBe("Open Timers & Alerts: Raid starts soon");
  fireEvent.click(handle() as HTMLElement);
  await wait(0);
  expect(sent).toEqual([{ open: true, panelHeight: 136 }]);

  fireEvent.click(screen.getByTitle("Close"));
  await wait(119);
  expect(sent).toHaveLength(1);
  await wait(1);
  expect(sent).toEqual([{ open: true, panelHeight: 136 }, { open: false }]);
  expect(handle()).not.toBeNull();
  await wait(1000);
  expect(sent).toHaveLength(2);
});

test("closed by another window it plays its way out and says so, unless it is opened again", async () => {
  kept = { ...kept, open: true };
  render(<TimersOverlayPage />);
  await wait(0);
  act(() => void change({ open: false }));
  await wait(100);
  expect(handle()).toBeNull();
  act(() => void change({ open: true }));
  await wait(1000);
  expect(sent).toEqual([]);

  act(() => void change({ open: false }));
  await wait(120);
  expect(sent).toEqual([{ open: false }]);
  expect(handle()).not.toBeNull();
});

test("a timer is live the second its count is over", async () => {
  kept = { ...kept, open: true };
  render(<TimersOverlayPage />);
  await wait(2000);
  expect(screen.getByRole("timer").getAttribute("aria-label")).toBe("Starts in 0:01");
  await wait(1000);
  expect(screen.getByRole("timer").getAttribute("aria-label")).toBe("Ends in 10:00");
});
