// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CH } from "../../../../shared/channels";
import { TIMERS } from "../../../../shared/timers/shipped";
import { startMainProcess } from "../../../../tests/main-process";
import { TimersOverlayPage } from "./TimersOverlayPage";

const NOW = Date.parse("2026-10-20T18:00:01Z");
const RAID = {
  id: "raid",
  name: "Raid",
  rule: { type: "once", clock: "utc", start: new Date(NOW + 3000).toISOString() },
  minutes: 10,
};
const HANDLE = { width: 28, height: 96 };
/** With its one row. */
const LIST = { width: 284, height: 136 };

beforeEach(() => vi.useFakeTimers({ now: NOW }));
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const handle = () => screen.queryByTitle("Timers & Alerts");

/** `shown` are the schedule's timers in the list, beside the raid. */
async function start(isOpen: boolean, ...shown: string[]) {
  const hidden = TIMERS.map(({ id }) => id).filter(id => !shown.includes(id));
  const { desktop, window } = startMainProcess(
    {
      timers: { region: "eu", hidden, custom: [RAID] },
      // The page tells the height of a list that it opens.
      timersOverlay: { shown: true, open: isOpen, panelHeight: isOpen ? LIST.height : null },
    },
    "#/overlay-timers",
  );
  render(<TimersOverlayPage />);
  await wait(0);
  return {
    window,
    /** As another window does. */
    change: (patch: object) => act(() => void desktop.ask(CH.timersOverlaySet, patch)),
  };
}

test("the handle opens the list at its full height, and the list's button folds it", async () => {
  const { window } = await start(false);
  expect(window.bounds()).toMatchObject(HANDLE);
  expect(handle()?.getAttribute("aria-label")).toBe("Open Timers & Alerts: Raid starts soon");
  fireEvent.click(handle() as HTMLElement);
  await wait(0);
  expect(window.bounds()).toMatchObject(LIST);

  fireEvent.click(screen.getByTitle("Close"));
  await wait(119);
  expect(window.bounds()).toMatchObject(LIST);
  await wait(1);
  expect(window.bounds()).toMatchObject(HANDLE);
  expect(handle()).not.toBeNull();
});

test("closed by another window it plays its way out first, unless it is opened again", async () => {
  const { window, change } = await start(true);
  change({ open: false });
  await wait(100);
  expect(handle()).toBeNull();
  change({ open: true });
  await wait(1000);
  expect(window.bounds()).toMatchObject(LIST);

  change({ open: false });
  await wait(119);
  expect(window.bounds()).toMatchObject(LIST);
  await wait(1);
  expect(window.bounds()).toMatchObject(HANDLE);
  expect(handle()).not.toBeNull();
});

test("a timer is live the second its count is over", async () => {
  await start(true);
  await wait(2000);
  expect(screen.getByRole("timer").getAttribute("aria-label")).toBe("Starts in 0:01");
  await wait(1000);
  expect(screen.getByRole("timer").getAttribute("aria-label")).toBe("Ends in 10:00");
});

test("the handle tells of what ends soon", async () => {
  // Long after the portal of the rift at 17:00 in Berlin has closed.
  vi.setSystemTime("2026-10-20T15:57:00Z");
  await start(false, "spacetime-rift");
  expect(handle()?.getAttribute("aria-label")).toBe(
    "Open Timers & Alerts: 1 live, Spacetime Rift ends in 3:00",
  );
});
