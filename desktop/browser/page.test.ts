import { afterEach, expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../shared/constants";
import { SEND_NAME } from "./page-wire";

afterEach(() => vi.unstubAllGlobals());

test.each([
  ["is ahead of the script", "complete", vi.fn(), false],
  ["has no way out yet", "loading", undefined, false],
  ["is in time", "loading", vi.fn(), true],
])(
  "a page that %s has a bridge that works, or begins again",
  async (_, readyState, send, isInTime) => {
    const reload = vi.fn();
    vi.stubGlobal("document", { readyState });
    vi.stubGlobal("location", { protocol: "file:", reload });
    vi.stubGlobal(SEND_NAME, send);
    vi.resetModules();
    await import("./page");
    expect(reload).toHaveBeenCalledTimes(isInTime ? 0 : 1);
    expect(BRIDGE_NAME in globalThis).toBe(isInTime);
  },
);
