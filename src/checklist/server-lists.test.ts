// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { bridge } from "../bridge";
import { useServerNames } from "./server-lists";

test("servers get their names once the site has its lists again", async () => {
  vi.useFakeTimers();
  let isThere = false;
  vi.spyOn(bridge, "getGameInfo").mockImplementation(async region => {
    if (region === "nae" && !isThere) return { ok: false, reason: "failed" };
    const servers = [{ id: region === "nae" ? 1101 : 1302, name: `One of ${region}`, race: null }];
    return { ok: true, at: 0, data: { region, servers, classes: {} } };
  });
  const { result, unmount } = renderHook(() => useServerNames(["nae", null, "eu"]));
  const named = () => [...result.current.values()].sort();
  await act(() => vi.advanceTimersByTimeAsync(29_000));
  expect(named()).toEqual(["One of eu"]);
  isThere = true;
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(named()).toEqual(["One of eu", "One of nae"]);
  unmount();
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});
