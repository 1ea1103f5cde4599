// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { optimisticStore, useOptimisticStore } from "./optimistic-store";

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

type Names = readonly string[];
/**
 * Serves as the page's rule and as the main process's, so an answer differs from what is shown
 * only by changes from elsewhere.
 */
const withName = (names: Names, name: string) => [...names, name];

/** A main process that answers only when it is told to, in any order, and whose disk can be full. */
function start() {
  // Requests in the order they were made. Answering one takes it out, so those behind it move up
  // by one.
  const unanswered: (() => void)[] = [];
  const later = <Value,>(make: () => Value) =>
    new Promise<Value>((resolve, reject) => {
      // Made when asked, not when answered: each answer is a snapshot that lacks later changes. A
      // sent name is thus kept even if the disk then refuses it.
      const value = make();
      unanswered.push(() => (main.isFull ? reject(new Error("disk full")) : resolve(value)));
    });
  const main = {
    kept: ["Kept"] as Names,
    isFull: false,
    push: (_: Names) => {},
    answer: (index = 0) => act(async () => unanswered.splice(index, 1)[0]?.()),
  };
  const store = optimisticStore<Names, string>({
    start: [],
    apply: withName,
    ask: () => later(() => main.kept),
    send: name =>
      later(() => {
        main.kept = withName(main.kept, name);
        return main.kept;
      }),
    listen: listener => {
      main.push = listener;
    },
  });
  // Drawing the hook subscribes, which sets `push` and leaves the first read at index 0.
  const page = renderHook(() => useOptimisticStore(store)).result;
  return { main, store, page, change: (name: string) => act(() => void store.change(name)) };
}

test("changes show at once, and no answer but the newest's takes anything back", async () => {
  const { main, store, page, change } = start();
  await main.answer();
  expect(page.current).toEqual({ value: ["Kept"], status: "ready" });
  change("A");
  change("B");
  expect(store.now()).toEqual(["Kept", "A", "B"]);
  // A change from elsewhere, made after A and B were sent: C's answer is the first to contain it.
  main.kept = ["Other", ...main.kept];
  change("C");
  // A's answer. C is the newest change and still waits, so neither this nor the push below is
  // shown.
  await main.answer();
  act(() => main.push(["Other"]));
  expect(page.current.value).toEqual(["Kept", "A", "B", "C"]);
  // B and C are left, so index 1 is C. B's answer then comes last and is passed over.
  await main.answer(1);
  await main.answer();
  expect(page.current.value).toEqual(["Other", "Kept", "A", "B", "C"]);
  act(() => main.push(["Pushed"]));
  expect(page.current.value).toEqual(["Pushed"]);
});

test("a change made before the record was read is not lost to it", async () => {
  const { main, page, change } = start();
  change("A");
  // The read was asked before A was sent, so its answer is ["Kept"]; shown now, it would take A
  // away.
  await main.answer();
  expect(page.current).toMatchObject({ value: ["A"], status: "loading" });
  await main.answer();
  expect(page.current).toMatchObject({ value: ["Kept", "A"], status: "ready" });
});

test("an older answer counts for nothing, though what came after it was what the page showed", async () => {
  const { main, page } = start();
  // The value is the same empty list as at the start, yet the push counts as newer than the read
  // under way, whose ["Kept"] is then dropped.
  act(() => main.push([]));
  await main.answer();
  expect(page.current).toEqual({ value: [], status: "ready" });
});

test("what could not be written stays, and the next change builds on it", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { main, page, change } = start();
  await main.answer();
  change("A");
  act(() => main.push(["Passed over"]));
  main.kept = ["Passed over", "A"];
  main.isFull = true;
  // Refuses A. The store then reads the record anew, which is the request that the next answer
  // settles.
  await main.answer();
  main.isFull = false;
  await main.answer();
  expect(page.current).toMatchObject({ value: ["Passed over", "A"] });
  change("B");
  await main.answer();
  expect(page.current).toMatchObject({ value: ["Passed over", "A", "B"] });
});

test("a record that can't be read leaves the defaults, and the next page to show it asks again", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { main, store, page } = start();
  main.isFull = true;
  await main.answer();
  expect(page.current).toMatchObject({ value: [], status: "failed" });
  // Takes away the last listener; a store reads again only when someone subscribes while nobody
  // else does.
  cleanup();
  main.isFull = false;
  const next = renderHook(() => useOptimisticStore(store)).result;
  await main.answer();
  expect(next.current).toMatchObject({ value: ["Kept"], status: "ready" });
});
