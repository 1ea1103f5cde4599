// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
// Loaded before the first icon asks for it.
import "../../../shared/monster-icons";
import { pastFight } from "../test-rows";
import { PastFightList } from "./PastFightList";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const FIGHTS = [pastFight(3), pastFight(2, { name: "Hulk" }), pastFight(1)];

test("past fights are picked, copied and deleted by their ids", async () => {
  const [onPick, onDelete] = [vi.fn(), vi.fn()];
  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const actions = { onPick, onDelete };
  const list = (
    <PastFightList label="Past fights" fights={FIGHTS} picked={2} now={1} {...actions} />
  );
  await act(async () => render(list));
  expect(screen.getByRole("button", { pressed: true }).title).toBe("Show Hulk");
  fireEvent.click(screen.getByTitle("Show Fight 3"));
  fireEvent.click(screen.getByLabelText("Delete Fight 1"));
  expect([onPick.mock.calls, onDelete.mock.calls]).toEqual([[[3]], [[1]]]);

  const copy = () => act(async () => fireEvent.click(screen.getByLabelText("Copy Hulk")));
  const note = () => screen.getAllByRole("status").map(status => status.textContent)[1];
  await copy();
  expect(writeText).toHaveBeenCalledWith("Corvanta · Hulk · 0 players · 0:00");
  act(() => void vi.advanceTimersByTime(1000));
  writeText.mockRejectedValue(new Error("no clipboard"));
  await copy();
  // The second note has its own time.
  act(() => void vi.advanceTimersByTime(1499));
  expect(note()).toBe("Not copied");
  act(() => void vi.advanceTimersByTime(1));
  expect(note()).toBe("");
});
