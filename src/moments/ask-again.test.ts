// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { askAgain } from "./ask-again";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** How many seconds pass before it asks. */
async function wait(failures: number, meanwhile = () => {}): Promise<number> {
  // The faked clock moves `Date.now` along with the timers, so the difference is the exact wait
  // and no real time passes.
  const start = Date.now();
  const asked = new Promise<void>(done => void askAgain(done, failures));
  meanwhile();
  await vi.runAllTimersAsync();
  await asked;
  return (Date.now() - start) / 1000;
}

const comeBack = () => void window.dispatchEvent(new Event("online"));

test("a site that stays away is asked less and less, and soon once the network is back", async () => {
  expect(await wait(1)).toBe(30);
  expect(await wait(2)).toBe(60);
  // 30 s doubled 39 times is far over the cap, so the wait is the five minutes of `LONGEST_MS`.
  expect(await wait(40)).toBe(300);
  expect(await wait(40, comeBack)).toBe(5);
  // A line that comes and goes has to last.
  expect(await wait(40, () => [0, 3000, 6000].map(ms => setTimeout(comeBack, ms)))).toBe(11);
});

test("it waits until somebody sees the page, and once called off it asks no more", async () => {
  const hidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  // The looks at 30 s and 60 s find the page hidden and put it off by 30 s each. It is seen from
  // 70 s on, so the look at 90 s asks.
  expect(await wait(1, () => setTimeout(() => hidden.mockReturnValue(false), 70_000))).toBe(90);
  const ask = vi.fn();
  askAgain(ask, 1)();
  // Had the listener outlived the call-off, this would start a new wait of 5 s.
  comeBack();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(ask).not.toHaveBeenCalled();
});
