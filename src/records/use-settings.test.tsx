// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { useSettings } from "./use-settings";

// Each test's hook is unmounted here, and the spy on `console.warn` is taken off again.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

interface Groups {
  readonly names: readonly string[];
}

/** A main process that takes a moment to answer, and a disk that can be full. */
function start(kept: Groups | null) {
  // Tests set `isFull` and call `push` on this object while the hook runs. `push` does nothing
  // until `listen` has put the hook's listener there.
  const main = { kept: kept ?? { names: [] }, isFull: false, push: (_: Groups) => {} };
  const source = {
    listen: (listener: (value: Groups) => void) => {
      main.push = listener;
      return () => {};
    },
    // With nothing kept, this promise never settles.
    ask: () => (kept ? Promise.resolve(main.kept) : new Promise<Groups>(() => {})),
    send: async (patch: Partial<Groups>) => {
      await Promise.resolve();
      // Kept before the disk fails, so the `ask` that follows a failed send answers with the
      // change.
      main.kept = { ...main.kept, ...patch };
      if (main.isFull) throw new Error("disk full");
      return main.kept;
    },
    defaults: { names: [] },
  };
  return { main, page: renderHook(() => useSettings(source)).result };
}

const add = (name: string) => (kept: Groups) => ({ names: [...kept.names, name] });

test("of two quick changes the second keeps the first", async () => {
  const { page } = start({ names: ["Legion"] });
  await act(async () => {});
  // Both changes are asked for before either is sent. The second is made when its turn comes, from
  // Legion and Raid; made from what the page showed, it would lose Raid.
  await act(async () => {
    page.current.change(add("Raid"));
    page.current.change(add("Friends"));
  });
  expect(page.current.settings?.names).toEqual(["Legion", "Raid", "Friends"]);
});

test("what could not be written is shown, since it holds", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { main, page } = start({ names: ["Legion"] });
  main.isFull = true;
  await act(async () => page.current.change(add("Raid")));
  expect(page.current.settings?.names).toEqual(["Legion", "Raid"]);
});

test("a push is newer than an answer that comes after it", async () => {
  const { main, page } = start({ names: ["Old"] });
  // The push arrives before the pending answer, which then finds a value and is passed over.
  await act(async () => main.push({ names: ["New"] }));
  expect(page.current.settings?.names).toEqual(["New"]);
});
