// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { loadOnce, useLoaded } from "./load-once";

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test("whoever needs a table shares one load, and draws a held one at once", async () => {
  const table = { rows: [1, 2] };
  const read = vi.fn(async () => table);
  const source = loadOnce(read);
  const first = renderHook(() => useLoaded(source)).result;
  expect(first.current).toBeNull();
  // The hook's effect has already asked, so this joins the load under way. `act` lets the hook
  // draw the outcome before the next line looks.
  await act(async () => expect(await source.load()).toBe(table));
  expect(first.current).toBe(table);
  const drawn: unknown[] = [];
  // Notes what each drawing got: a single entry means that the table was there in the first, with
  // no null before it.
  renderHook(() => drawn.push(useLoaded(source)));
  expect(drawn).toEqual([table]);
  expect(read).toHaveBeenCalledOnce();
});

test.each([
  ["a fault", () => Promise.reject(new Error("no such file")), 1],
  ["what can't be had now", async () => null, 0],
])("%s stays with who saw it, and the next to ask loads again", async (_, fail, logged) => {
  const log = vi.spyOn(console, "warn").mockImplementation(() => {});
  const read = vi.fn<() => Promise<object | null>>(async () => ({}));
  // Just the first load fails; the second falls back to the empty record above.
  read.mockImplementationOnce(fail);
  const source = loadOnce(read);
  const first = renderHook(() => useLoaded(source)).result;
  // Nothing to do but wait: it lets the settled promise reach the component.
  await act(async () => {});
  expect(first.current).toBe("failed");
  expect(log).toHaveBeenCalledTimes(logged);
  const second = renderHook(() => useLoaded(source)).result;
  // The failure is kept in the first component's own state, so this one starts from null and its
  // effect loads again.
  expect(second.current).toBeNull();
  await act(async () => {});
  expect(second.current).toEqual({});
});

test("a component that turns to another table never shows the one before", async () => {
  const [pets, titles] = [loadOnce(async () => ["pets"]), loadOnce(async () => ["titles"])];
  const { result, rerender } = renderHook(({ source }) => useLoaded(source), {
    initialProps: { source: pets },
  });
  // The pets are still on their way here. The effect's cleanup keeps their answer from this
  // component.
  rerender({ source: titles });
  expect(result.current).toBeNull();
  await act(async () => {});
  expect(result.current).toEqual(["titles"]);
});
