import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FEED_URL } from "../../shared/hosts";
import type { Failure } from "../../tools/demo/outside/failures";
import { Outside } from "../../tools/demo/outside/outside";
import { playedUpdater } from "./updater";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test.each<[service: string, how: Failure, failure: string]>([
  ["feed", "silent", "Request timed out"],
  ["feed", "endless", "Request timed out"],
  ["feed", "short", "No files provided"],
  ["installer", "silent", "Request timed out"],
  ["installer", "stalled", "Request timed out"],
  ["installer", "cut", "net::ERR_FAILED"],
])(
  "an update whose %s is %s fails as on Electron, and can begin anew",
  async (service, how, failure) => {
    const outside = new Outside();
    outside.newest = "9.9.9";
    const updater = playedUpdater({ fetch: outside.fetch, version: "1.0.0", quit() {} });
    updater.setFeed(FEED_URL);
    const update = async () => {
      let outcome = "";
      const work = updater.check().then(() => updater.download());
      void work
        .then(
          () => "downloaded",
          error => error.message,
        )
        .then(told => {
          outcome = told;
        });
      while (!outcome) await vi.advanceTimersByTimeAsync(100);
      return outcome;
    };
    outside.fail(service, how);
    expect(await update()).toBe(failure);
    outside.fail(service, null);
    expect(await update()).toBe("downloaded");
  },
);
