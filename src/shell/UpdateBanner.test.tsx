// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { EMPTY_FIGHT, IDLE_METER_STATE } from "../../shared/meter/types";
import { NO_UPDATE, type UpdateState } from "../../shared/update-types";
import { bridge } from "../bridge";
import { pastFight } from "../meter/test-rows";
import { UPDATE_NOTE_MS, UpdateBanner } from "./UpdateBanner";

// The clock must be fake before the banner is drawn, so that a note goes only when a test moves
// the time.
beforeEach(() => vi.useFakeTimers());
// The banner is unmounted first, while the spies and the fake clock it was drawn with still stand.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Takes the first status on the page. With no download or restart at hand, that is the whole
 * banner, so the button's label is part of the text.
 */
const words = () => screen.getAllByRole("status")[0]?.textContent;

/**
 * The async `act` lets an answer that is already settled reach the banner before this returns. One
 * that is still open leaves the banner checking.
 */
async function check(answer: () => Promise<UpdateState>) {
  vi.spyOn(bridge, "checkForUpdate").mockImplementation(answer);
  await act(async () => fireEvent.click(screen.getByRole("button")));
}

// A check fails in two ways, by an answer in the error phase or by a rejected call, and both must
// read the same.
test.each([
  ["Up to date", async () => NO_UPDATE],
  ["Could not check", async () => ({ ...NO_UPDATE, phase: "error" as const, error: "no feed" })],
  ["Could not check", () => Promise.reject(new Error("the main process is gone"))],
])("a check by hand says %s for a moment", async (note, answer) => {
  render(<UpdateBanner />);
  await check(answer);
  act(() => vi.advanceTimersByTime(UPDATE_NOTE_MS - 1));
  // A second check starts the moment anew.
  await check(answer);
  // 3999 ms after the second check and 7998 ms after the first: a timer left over from the first
  // would have taken the note away by now.
  act(() => vi.advanceTimersByTime(UPDATE_NOTE_MS - 1));
  expect(words()).toBe(`${note}Check for updates`);
  act(() => vi.advanceTimersByTime(1));
  expect(words()).toBe("Check for updates");
});

test("a check pressed by keyboard keeps the focus", async () => {
  render(<UpdateBanner />);
  screen.getByRole("button").focus();
  let answer: (state: UpdateState) => void = () => {};
  await check(() => new Promise(done => (answer = done)));
  // The label changes inside the same button. If it were disabled or replaced during the check,
  // the focus would be lost.
  expect(document.activeElement?.textContent).toBe("Checking…");
  await act(async () => answer(NO_UPDATE));
  expect(document.activeElement?.textContent).toBe("Check for updates");
});

test("a restart asks first when it takes fights away", async () => {
  vi.spyOn(bridge, "getUpdate").mockResolvedValue({ ...NO_UPDATE, phase: "ready" });
  // Two past fights, which the question must count.
  const history = [pastFight(2), pastFight(1)];
  const meter = vi.spyOn(bridge, "getMeter").mockResolvedValue({ ...IDLE_METER_STATE, history });
  const restart = vi.spyOn(bridge, "applyUpdate").mockImplementation(async () => {});
  // Looks for "Restart now" at each press, so that label has to stay on the page while the
  // question is shown.
  const press = () => act(async () => void fireEvent.click(screen.getByText("Restart now")));
  await act(async () => render(<UpdateBanner />));
  await press();
  screen.getByText("Press again: 2 past fights go too");
  expect(restart).not.toHaveBeenCalled();
  await press();
  expect(restart).toHaveBeenCalledTimes(1);

  // No past fights, but one with a boss under way: the restart still asks, this time without a
  // count.
  meter.mockResolvedValue({ ...IDLE_METER_STATE, fight: { ...EMPTY_FIGHT, boss: true } });
  await press();
  screen.getByText("Press again to restart");
  await press();
  expect(restart).toHaveBeenCalledTimes(2);

  // With nothing to lose a single press is enough, which makes the third call.
  meter.mockResolvedValue(IDLE_METER_STATE);
  await press();
  expect(restart).toHaveBeenCalledTimes(3);
});

// A percent of 0 is left out. The error reads like an idle banner, because "Could not check"
// belongs to a check by hand and none was made here.
test.each([
  [{ phase: "checking" }, "Checking…"],
  [{ phase: "downloading", percent: 0 }, "Downloading an update"],
  [{ phase: "downloading", version: "0.2.0", percent: 41 }, "Downloading 0.2.0 · 41%"],
  [{ phase: "error", version: "0.2.0", error: "The update is missing." }, "Check for updates"],
  [{ phase: "ready", version: "0.2.0" }, "Corvanta 0.2.0 is readyRestart now"],
] as const)("%o reads %s", async (state, shown) => {
  vi.spyOn(bridge, "getUpdate").mockResolvedValue({ ...NO_UPDATE, ...state });
  await act(async () => render(<UpdateBanner />));
  // The body holds the percent too, while `words` reads the status alone.
  expect(document.body.textContent).toBe(shown);
  // What the status says is read out with each change, so a percent would be too.
  expect(words()).not.toContain("%");
});
