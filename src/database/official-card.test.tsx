// @vitest-environment happy-dom
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../shared/constants";
import type { Answer, FullItem } from "../../shared/lookup/types";

const asked = vi.fn<(id: number, enchant: number) => Promise<Answer<FullItem>>>();
vi.stubGlobal(BRIDGE_NAME, { getItemById: asked });

beforeEach(() => {
  vi.useFakeTimers();
  asked.mockReset();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const CARD = {
  name: "Owl Court Wings",
  grade: "Legend",
  gradeName: "Epic",
  category: "Wings",
  race: "All",
  icon: null,
  mainStats: [{ name: "Flight", min: "10", value: "12", extra: null }],
  desc: null,
  sources: ["Quest"],
  tradable: false,
} as Partial<FullItem> as FullItem;

async function show(id: number, forMs: number) {
  const { OfficialCardById } = await import("../screens/items/OfficialCardById");
  const { unmount } = render(<OfficialCardById id={id} name="What the list calls it" />);
  await act(() => vi.advanceTimersByTimeAsync(forMs));
  return unmount;
}

test("a card asks once it has rested, and good answers hold for ten minutes", async () => {
  asked.mockImplementation(async () => ({ ok: true, data: CARD, at: Date.now() }));
  (await show(1, 300))();
  expect(asked).not.toHaveBeenCalled();
  (await show(1, 400))();
  const close = await show(1, 0);
  screen.getByText("Epic · Wings");
  screen.getByText("10 – 12");
  screen.getByText("From Quest · Cannot be traded · Id 1");
  close();
  vi.advanceTimersByTime(10 * 60_000);
  await show(1, 400);
  expect(asked).toHaveBeenCalledTimes(2);
});

test("without an answer a card shows what the list knows and why, and the next one asks again", async () => {
  asked.mockResolvedValue({ ok: false, reason: "offline" });
  (await show(2, 400))();
  await show(2, 400);
  screen.getByText("What the list calls it");
  screen.getByText("Offline: what the list knows of it.");
  expect(asked).toHaveBeenCalledTimes(2);
  // Who leaves it open sees the site come back.
  asked.mockResolvedValue({ ok: true, data: CARD, at: Date.now() });
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  screen.getByText("Epic · Wings");
});

test("four hundred cards are kept, the last to come", async () => {
  const { cachedCard, keepCard } = await import("./official-card");
  const answer = { ok: true, data: CARD, at: Date.now() } as const;
  for (let id = 0; id <= 400; id++) {
    keepCard(`${id}:9`, answer);
    // Reading one doesn't make it newer.
    cachedCard("0:9");
  }
  expect([cachedCard("0:9"), cachedCard("1:9")]).toEqual([null, answer]);
});
