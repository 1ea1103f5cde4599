// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { customAsTimer } from "../../../../shared/timers/custom-timers";
import { stateWithInterval } from "../../../../shared/timers/schedule";
import { defaultTimerSettings } from "../../../../shared/timers/settings";
import { TIMERS } from "../../../../shared/timers/shipped";
import { readTimerCode } from "../../../../shared/timers/timer-code";
import type { Timer } from "../../../../shared/timers/types";
import { timeWords } from "../../../../shared/words/times";
import type { CardKit } from "../card-kit";
import { TimerCard } from "./TimerCard";

// The computer's own zone is read once.
vi.hoisted(() => vi.stubEnv("TZ", "Europe/Berlin"));

/**
 * It happens once and lasts 0 minutes, so it is already over at the moment of its start.
 */
const meeting = {
  id: "custom-0123abcd",
  name: "Meeting",
  rule: { type: "once", clock: "utc", start: "2026-10-20T12:00:00.000Z" },
  minutes: 0,
} as const;

/**
 * Draws the card at a fixed moment, with default settings and mocks for the kit's actions. The
 * tools of an own timer are passed only when own is given, with a mock for onEdit added.
 */
function show(timer: Timer, at: string, clock12 = false, own?: { onDelete: () => void }) {
  const now = Date.parse(at);
  const kit: CardKit = {
    clock: { clock12, server: null },
    settings: defaultTimerSettings(),
    zoneOf: () => "UTC",
    change: vi.fn(),
    preview: vi.fn(),
    testTone: vi.fn(),
  };
  // Uses the same zone as zoneOf above, so that the state and the card agree on when the timer
  // runs.
  const state = stateWithInterval(timer, "UTC", now);
  const tools = own && { onEdit: vi.fn(), ...own };
  render(<TimerCard timer={timer} state={state} kit={kit} now={now} own={tools} />);
}

// Lets a test step through the two seconds of the "Copied" note without waiting for them.
beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const from = "2026-10-21T06:30:00Z";
const to = "2026-10-21T10:00:00Z";
const [rift, riftEnd] = ["2026-10-20T17:00:00Z", "2026-10-20T18:00:00Z"];

// An hour left is written as 1h 00m, less than that as minutes and seconds, such as 49:00 from
// 17:11 to 18:00. The last two columns are the times expected first in the list; the daily reset
// has a single one.
test.each([
  ["daily-reset", "2026-10-20T15:00:00Z", "Resets in1h 00m", "2026-10-20T16:00:00Z"],
  ["weekly-maintenance", "2026-10-21T06:00:00Z", "Next in30:00", from, to],
  ["weekly-maintenance", "2026-10-21T09:59:00Z", "Ends in1:00", from, to],
  // Its portal is open for ten minutes of the hour.
  ["spacetime-rift", "2026-10-20T17:11:00Z", "Ends in49:00", rift, riftEnd],
])("%s at %s: %s", (id, at, countdown, start, end?: string) => {
  const timer = TIMERS.find(timer => timer.id === id) as Timer;
  // An end that isn't given adds nothing to the list, so the reset's words hold no dash, while the
  // others join start and end with one.
  const words = [start, end].flatMap(time => (time ? timeWords(Date.parse(time), false) : []));
  show(timer, at);
  expect(document.querySelector(".tm-when")?.textContent).toContain(countdown);
  expect(screen.getAllByRole("listitem")[0]?.textContent).toContain(words.join("–"));
  // Without this, querySelector would find the first card again and not the one with the 12-hour
  // clock.
  cleanup();
  // The 12-hour clock leaves the end out.
  show(timer, at, true);
  expect(document.querySelector(".tm-times")?.textContent).not.toContain("–");
});

test("a timer without another start has ended", () => {
  show(customAsTimer(meeting), meeting.rule.start);
  // The label and the value run together in textContent: "Ended", then a dash in place of a
  // countdown.
  expect(document.querySelector(".tm-when")?.textContent).toBe("Ended—");
});

test("an own timer is shared as a code, by hand where the clipboard refuses it", async () => {
  // Refuses a single write, so that the first press fails and the later ones can succeed.
  const write = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("no"));
  show(customAsTimer(meeting), meeting.rule.start, false, { onDelete: vi.fn() });
  // The button is found by its title, since its text changes between "Share" and "Copied". The
  // async act lets the state changes after the awaited copy finish before anything is checked.
  const share = () => act(async () => fireEvent.click(screen.getByTitle(/^Copies a code/)));
  await share();
  const { value } = screen.getByLabelText<HTMLInputElement>("Copy it from here");
  // The code doesn't carry the id, so the id is left out of what reading it must give back.
  const { id: _, ...fields } = meeting;
  expect(readTimerCode(value)).toEqual({ timer: fields, region: "eu" });

  write.mockResolvedValue();
  await share();
  expect(write).toHaveBeenLastCalledWith(value);
  expect(screen.queryByLabelText("Copy it from here")).toBeNull();
  act(() => vi.advanceTimersByTime(1999));
  // A second time keeps the note for as long again.
  await share();
  // This is 3998 ms after the first success, well past its 2000, so the note can only be there
  // because the second press started its time anew. One more millisecond ends it.
  act(() => vi.advanceTimersByTime(1999));
  expect(screen.getByText("Copied")).toBeTruthy();
  act(() => vi.advanceTimersByTime(1));
  expect(screen.getByText("Share")).toBeTruthy();
});

test("an own timer is deleted only when asked twice", () => {
  const onDelete = vi.fn();
  show(customAsTimer(meeting), meeting.rule.start, false, { onDelete });
  fireEvent.click(screen.getByText("Delete"));
  fireEvent.click(screen.getByText("Keep"));
  // "Keep" has brought the buttons back, so this press asks again and doesn't delete yet.
  fireEvent.click(screen.getByText("Delete"));
  expect(onDelete).not.toHaveBeenCalled();
  // This "Delete" is the one in the question, which confirms.
  fireEvent.click(screen.getByText("Delete"));
  expect(onDelete).toHaveBeenCalledOnce();
});

test("a kind that the program doesn't know yet is named by itself", () => {
  // The cast lets a kind through that the type doesn't list; the card must then show the bare kind
  // as its tag.
  const timer = { ...(TIMERS[0] as Timer), kind: "fishing" as never };
  show(timer, from);
  expect(screen.getByText("fishing").className).toBe("tag");
});
