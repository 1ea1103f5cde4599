// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { boardCode } from "../../shared/builds/board-codes";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { BoardGrid } from "./BoardGrid";
import { ClassBoards } from "./ClassBoards";

const GLADIATOR = { id: 2, key: "gladiator", name: "Gladiator" } as const;
const [NEZEKAN] = boardsOfClass(GLADIATOR) as never as [Parameters<typeof BoardGrid>[0]["board"]];

let open: OpenBoards;

const onSet = vi.fn();

function Boards({ setId = "one" }) {
  const [boards, setBoards] = useState(open);
  const [at, setAt] = useState(0);
  open = boards;
  return (
    <ClassBoards
      owner={GLADIATOR}
      setId={setId}
      open={boards}
      onSet={(id, nodes) => {
        onSet();
        setBoards(before => ({ ...before, [id]: nodes }));
      }}
      at={at}
      onAt={setAt}
    />
  );
}

beforeEach(() => {
  vi.useFakeTimers();
  open = { 11: [110097, 110098] };
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));
const node = (id: number) => document.querySelector(`[data-node="${id}"]`) as HTMLElement;

test("a click opens and closes nodes, and leaves those out of reach", () => {
  render(<Boards />);
  fireEvent.click(node(110035));
  fireEvent.click(node(110113));
  expect(onSet).not.toHaveBeenCalled();
  fireEvent.click(node(110128));
  expect(open).toEqual({ 11: [110097, 110098, 110128] });
  fireEvent.click(node(110098));
  expect(open).toEqual({ 11: [110128] });
});

test("a replaced board comes back for eight seconds, and only in its own set", () => {
  const { rerender } = render(<Boards />);
  press("Activate all");
  expect(open[11]).toHaveLength(88);
  press("Undo");
  expect(open).toEqual({ 11: [110097, 110098] });
  press("Reset board");
  act(() => vi.advanceTimersByTime(8000));
  expect(screen.queryByText(/Nezekan: reset/)).toBeNull();
  press("Activate all");
  expect(screen.getByText(/Nezekan: every node opened/)).toBeDefined();
  rerender(<Boards setId="two" />);
  rerender(<Boards />);
  expect(screen.queryByRole("button", { name: "Undo" })).toBeNull();
});

test("a click that closes more than its own node can be taken back", () => {
  open = { 11: [110097, 110098, 110128] };
  render(<Boards />);
  fireEvent.click(node(110128));
  expect(screen.queryByRole("button", { name: "Undo" })).toBeNull();
  fireEvent.click(node(110098));
  expect(open[11]).toEqual([]);
  expect(screen.getByText(/Nezekan: 2 nodes closed/)).toBeDefined();
  press("Undo");
  expect(open[11]).toEqual([110097, 110098]);
});

test("opening and closing the whole board costs nothing that was chosen by hand", () => {
  render(<Boards />);
  press("Activate all");
  act(() => vi.advanceTimersByTime(9000));
  press("Reset board");
  press("Undo");
  expect(open[11]).toEqual([110097, 110098]);
  // Without any, the last step is taken back.
  fireEvent.click(node(110098));
  press("Activate all");
  press("Reset board");
  press("Undo");
  expect(open[11]).toHaveLength(88);
});

test("a pasted code brings its board into view, and can be undone there", () => {
  render(<Boards />);
  press("Paste a code");
  const field = screen.getByRole("textbox", { name: "A board code" });
  fireEvent.change(field, { target: { value: "hello" } });
  press("Use the code");
  expect(screen.getByRole("alert").textContent).toBe("That is not a board code.");
  expect(document.activeElement).toBe(field);
  fireEvent.change(field, { target: { value: `look: ${boardCode(13, [130098])}` } });
  press("Use the code");
  expect(open[13]).toEqual([130098]);
  expect(screen.getByRole("tab", { selected: true }).textContent).toContain("Vaizel");
  expect(screen.getByText(/Vaizel: 1 node from the code/)).toBeDefined();
  press("Undo");
  expect(open[13]).toEqual([]);
});

test("the keyboard walks over a board, and finds its start again on the next", () => {
  const { rerender } = render(<BoardGrid board={NEZEKAN} open={new Set()} onToggle={null} />);
  const stops = () => [...document.querySelectorAll<HTMLElement>('[tabindex="0"]')];
  expect(stops().map(it => it.dataset.node)).toEqual(["110113"]);
  node(110113).focus();
  fireEvent.keyDown(node(110113), { key: "ArrowUp" });
  expect(document.activeElement).toBe(node(110098));
  expect(stops().map(it => it.dataset.node)).toEqual(["110098"]);
  const [, zikel] = boardsOfClass(GLADIATOR);
  rerender(<BoardGrid board={zikel as never} open={new Set()} onToggle={null} />);
  expect(stops().map(it => it.dataset.node)).toEqual(["120113"]);
});

test("each node says what it is and what a plan would do with it", () => {
  const preview = { add: new Set([110128]), refund: new Set([110097]), why: () => null };
  const shown = new Set([110097, 110098]);
  render(<BoardGrid board={NEZEKAN} open={shown} onToggle={vi.fn()} preview={preview} />);
  expect(screen.getByRole("group").getAttribute("aria-label")).toBe(
    "Nezekan: 2 of 88 nodes open, 1 to open and 1 to refund in the preview. Arrow keys move, Enter opens or closes a node",
  );
  expect(node(110128).getAttribute("aria-label")).toMatch(/: closed, opens in the preview$/);
  expect(node(110097).getAttribute("aria-label")).toMatch(/: open, refunded in the preview$/);
});
