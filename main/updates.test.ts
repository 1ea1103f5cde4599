import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FEED_URL } from "../shared/hosts";
import { NO_UPDATE } from "../shared/update-types";
import { TestDesktop } from "./test-desktop";
import { describeUpdateError, Updates } from "./updates";

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function installed(available = true) {
  const desktop = new TestDesktop("", "");
  desktop.updater.available = available;
  const asks = vi.spyOn(desktop.updater, "check");
  const pushed = vi.fn();
  const updates = new Updates({ updater: desktop.updater, push: pushed });
  return { desktop, asks, pushed, updates };
}

const HOUR = 60 * 60 * 1000;

test("a newer version is found by the clock, downloaded, and then nothing changes any more", async () => {
  const { desktop, asks, pushed, updates } = installed();
  const download = vi.spyOn(desktop.updater, "download");
  updates.start();
  await vi.advanceTimersByTimeAsync(19_000);
  expect(asks).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(asks).toHaveBeenCalledTimes(1);

  desktop.update({ kind: "checking" });
  desktop.update({ kind: "available", version: "2.0.0" });
  expect(download).toHaveBeenCalledTimes(1);
  desktop.update({ kind: "progress", percent: 41.6 });
  expect(await updates.check()).toEqual({
    phase: "downloading",
    version: "2.0.0",
    percent: 42,
    error: null,
  });
  updates.apply();
  expect(desktop.installs).toBe(0);

  desktop.update({ kind: "downloaded", version: "2.0.0" });
  const ready = { phase: "ready", version: "2.0.0", percent: 100, error: null };
  expect(pushed).toHaveBeenLastCalledWith("update:push", ready);
  await vi.advanceTimersByTimeAsync(13 * HOUR);
  expect(await updates.check()).toEqual(ready);
  expect(asks).toHaveBeenCalledTimes(1);
  updates.apply();
  expect(desktop.installs).toBe(1);
});

test("after a failed check the next one starts anew, but not once the checks were stopped", async () => {
  const { desktop, asks, updates } = installed();
  asks.mockRejectedValueOnce(new Error("connect ECONNREFUSED"));
  updates.start();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(updates.get()).toMatchObject({
    phase: "error",
    error: `Could not reach ${new URL(FEED_URL).hostname}.`,
  });
  await vi.advanceTimersByTimeAsync(6 * HOUR);
  expect(asks).toHaveBeenCalledTimes(2);
  desktop.update({ kind: "not-available", version: "1.2.3" });
  expect(updates.get()).toEqual({ ...NO_UPDATE, version: "1.2.3" });

  updates.stop();
  await vi.advanceTimersByTimeAsync(13 * HOUR);
  expect(asks).toHaveBeenCalledTimes(2);
  await updates.check();
  expect(asks).toHaveBeenCalledTimes(3);
});

test("a download that fails without a word of its own ends the update, and keeps its first reason", async () => {
  const { desktop, asks, updates } = installed();
  vi.spyOn(desktop.updater, "download").mockRejectedValueOnce(new Error("No files provided: {"));
  await updates.check();
  desktop.update({ kind: "available", version: "2.0.0" });
  await vi.advanceTimersByTimeAsync(0);
  const failed = { phase: "error", error: "No files provided: {" };
  expect(updates.get()).toMatchObject({ ...failed, version: "2.0.0", percent: null });
  desktop.update({ kind: "error", error: new Error("cancelled") });
  expect(updates.get()).toMatchObject(failed);
  await updates.check();
  expect(asks).toHaveBeenCalledTimes(2);
});

test("a program that was not installed never asks", async () => {
  const { asks, pushed, updates } = installed(false);
  updates.start();
  expect(pushed).toHaveBeenCalledWith("update:push", { ...NO_UPDATE, phase: "unavailable" });
  await vi.advanceTimersByTimeAsync(7 * HOUR);
  expect((await updates.check()).phase).toBe("unavailable");
  expect(asks).not.toHaveBeenCalled();
});

const SIGNATURE = { code: "ERR_UPDATER_INVALID_SIGNATURE" };

test.each([
  [
    Object.assign(new Error("404"), SIGNATURE),
    "The update is not signed by Corvanta, so it was refused.",
  ],
  [
    new Error("SHA512 mismatch"),
    "The download did not match the published checksum, so it was refused.",
  ],
  [new Error("HttpError: 404 \n at x"), "The update feed is missing (404)."],
  [new Error("part 14041 is missing"), "part 14041 is missing"],
  [new Error(`  ${"x".repeat(200)}\nmore`), "x".repeat(160)],
  [new Error(""), "Unknown error."],
])("%s", (error, words) => {
  expect(describeUpdateError(error)).toBe(words);
});
