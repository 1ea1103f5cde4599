// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, renderHook, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { boardCode, boardSetCode } from "../../shared/builds/board-codes";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { forgetChoices, keptChoices, useKeptChoice } from "../choices/use-kept-choice";
import { type OpenWay, takeWayBack, useWaysBack } from "../moments/ways-back";
import { WaysBack } from "../shell/WaysBack";
import { BoardGrid } from "./BoardGrid";
import { ClassBoards } from "./ClassBoards";
import type { BoardKeeper } from "./use-board-changes";

const GLADIATOR = { id: 2, key: "gladiator", name: "Gladiator" } as const;
const [NEZEKAN] = boardsOfClass(GLADIATOR) as never as [Parameters<typeof BoardGrid>[0]["board"]];

const boardsOf = keptChoices<OpenBoards>({ 11: [110097, 110098] });
const openNodes = (boardId = 11, set = "one") => boardsOf(set).now()[boardId];

const onSet = vi.fn();

function Boards({ set = "one" }) {
  const kept = boardsOf(set);
  const [open] = useKeptChoice(kept);
  const [at, setAt] = useState(0);
  const keeper: BoardKeeper = {
    name: set,
    title: `Set ${set}`,
    now: kept.now,
    set(boards) {
      onSet();
      kept.choose({ ...kept.now(), ...boards });
    },
  };
  return (
    <>
      <ClassBoards owner={GLADIATOR} open={open} keeper={keeper} at={at} onAt={setAt} />
      <WaysBack />
    </>
  );
}

afterEach(() => {
  cleanup();
  forgetChoices();
});

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));
/** The newest of what can be. */
const undo = () =>
  fireEvent.click(screen.getAllByRole("button", { name: "Undo" })[0] as HTMLElement);
const node = (id: number) => document.querySelector(`[data-node="${id}"]`) as HTMLElement;

test("a click opens and closes nodes, and leaves those out of reach", () => {
  render(<Boards />);
  fireEvent.click(node(110035));
  fireEvent.click(node(110113));
  expect(onSet).not.toHaveBeenCalled();
  fireEvent.click(node(110128));
  expect(openNodes()).toEqual([110097, 110098, 110128]);
  fireEvent.click(node(110098));
  expect(openNodes()).toEqual([110128]);
});

test("each of several boards comes back, step by step, until it is changed again", () => {
  render(<Boards />);
  press("Activate all");
  press("Reset board");
  fireEvent.click(screen.getByRole("tab", { name: /Zikel/ }));
  press("Activate all");
  undo();
  expect(openNodes(12)).toEqual([]);
  fireEvent.click(screen.getByRole("tab", { name: /Nezekan/ }));
  undo();
  expect(openNodes()).toHaveLength(88);
  fireEvent.click(node(110113 - 15));
  expect(screen.queryByTitle(/every node opened/)).toBeNull();
});

test("a click that closes more than its own node can be taken back", () => {
  boardsOf("one").choose({ 11: [110097, 110098, 110128] });
  render(<Boards />);
  fireEvent.click(node(110128));
  expect(screen.queryByRole("button", { name: "Undo" })).toBeNull();
  fireEvent.click(node(110098));
  expect(openNodes()).toEqual([]);
  expect(screen.getByTitle(/Nezekan: 2 nodes closed/)).toBeDefined();
  undo();
  expect(openNodes()).toEqual([110097, 110098]);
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
  expect(openNodes(13)).toEqual([130098]);
  expect(screen.getByRole("tab", { selected: true }).textContent).toContain("Vaizel");
  expect(screen.getByTitle(/Vaizel: 1 node from the code/)).toBeDefined();
  undo();
  expect(openNodes(13)).toEqual([]);
});

test("a code of a whole set opens all its boards, with one way back, and what is half typed stays", () => {
  const { rerender } = render(<Boards />);
  const before = boardsOf("one").now();
  press("Paste a code");
  const type = (value: string) =>
    fireEvent.change(screen.getByRole("textbox"), { target: { value } });
  type("VAEL2");
  fireEvent.click(screen.getByRole("tab", { name: /Zikel/ }));
  rerender(<Boards set="two" />);
  expect(screen.queryByRole("textbox")).toBeNull();
  rerender(<Boards />);
  expect(screen.getByRole<HTMLInputElement>("textbox").value).toBe("VAEL2");
  type(boardSetCode("gladiator", "Raid", { 11: [110098], 13: [130098] }));
  press("Use the code");
  expect(boardsOf("one").now()).toEqual({ 11: [110098], 13: [130098] });
  const { result } = renderHook(useWaysBack);
  const [way, ...others] = result.current as [OpenWay];
  expect([way.owner, way.words, others]).toEqual([
    "Gladiator, Set one",
    "2 boards from the code",
    [],
  ]);
  act(() => takeWayBack(way));
  expect(boardsOf("one").now()).toEqual({ ...before, 13: [] });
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
