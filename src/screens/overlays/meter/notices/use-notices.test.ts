// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { NO_UPDATE } from "../../../../../shared/update-types";
import { bridge } from "../../../../bridge";
import { useNotices } from "./use-notices";

let push: Parameters<typeof bridge.onUpdate>[0];

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(bridge, "onUpdate").mockImplementation(listener => {
    push = listener;
    return () => {};
  });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function setUp() {
  const { result } = renderHook(useNotices);
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  return {
    wait,
    shown: () => result.current.notice?.words ?? null,
    does: (deed: (notices: typeof result.current) => void) => act(() => deed(result.current)),
    ready: async (version: string | null) => {
      act(() => push({ ...NO_UPDATE, phase: "ready", version }));
      await wait(1);
    },
  };
}

test("a new notice takes the place and the time of the one before", async () => {
  const { shown, does, wait } = setUp();
  does(({ say }) => say("Copied"));
  await wait(1000);
  does(({ say }) => say("No picture", "warn"));
  await wait(1499);
  expect(shown()).toBe("No picture");
  await wait(1);
  expect(shown()).toBeNull();
});

test("an update is told again after a passing notice, until it's dismissed", async () => {
  const { shown, does, wait, ready } = setUp();
  await ready("1.2.0");
  // The computer's clock is put back.
  vi.setSystemTime(0);
  does(({ say }) => say("Copied"));
  expect(shown()).toBe("Copied");
  does(({ dismiss }) => dismiss());
  expect(shown()).toBe("Corvanta 1.2.0 is ready");
  does(({ dismiss }) => dismiss());
  await ready("1.2.0");
  await wait(5000);
  expect(shown()).toBeNull();
  await ready("1.3.0");
  expect(shown()).toBe("Corvanta 1.3.0 is ready");
  await ready(null);
  expect(shown()).toBe("An update is ready");
});
