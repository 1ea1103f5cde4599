// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { oneStop } from "./one-stop";

afterEach(cleanup);

interface GroupProps {
  /** Lines of names, each name drawn 60 px wide. */
  readonly lines: readonly (readonly string[])[];
  readonly off?: string;
}

function Group({ lines, off }: GroupProps) {
  const place = (x: number, y: number) => (stop: HTMLElement | null) => {
    if (stop) stop.getBoundingClientRect = () => new DOMRect(x * 70, y * 30, 60, 24);
  };
  return (
    <div ref={oneStop}>
      {lines.flatMap((names, y) =>
        names.map((name, x) => (
          <button
            key={name}
            ref={place(x, y)}
            type="button"
            disabled={name === off}
            aria-current={name === "b"}
          >
            {name}
          </button>
        )),
      )}
      <button type="button" tabIndex={-1}>
        for the pointer
      </button>
      <span ref={place(9, lines.length)} data-stop="">
        z
      </span>
    </div>
  );
}

const GRID = [
  ["a", "b", "c"],
  ["d", "e", "f"],
  ["g", "h"],
];
const tabStops = () =>
  [...document.querySelectorAll("[tabindex='0']:not(:disabled)")].map(it => it.textContent);
const focused = () => document.activeElement as HTMLElement;

test.each([
  ["beside, and on with the next line", "b", ["ArrowRight", "ArrowRight"], "d"],
  ["back into the line before", "d", ["ArrowLeft"], "c"],
  ["straight down and up", "b", ["ArrowDown", "ArrowDown", "ArrowUp"], "e"],
  ["to the nearest of a shorter line", "f", ["ArrowDown"], "h"],
  ["nowhere beyond the ends", "a", ["ArrowUp", "ArrowLeft"], "a"],
  ["to the start", "e", ["Home"], "a"],
  ["to the end, which is no button", "e", ["End"], "z"],
])("the keys lead %s", (_, from, keys, to) => {
  render(<Group lines={GRID} />);
  screen.getByText(from).focus();
  for (const key of keys) fireEvent.keyDown(focused(), { key });
  expect(focused().textContent).toBe(to);
  expect(tabStops()).toEqual([to]);
});

test("an arrow that leads nowhere scrolls the page, and one with Alt never leads it back", () => {
  render(<Group lines={GRID} />);
  screen.getByText("b").focus();
  expect(fireEvent.keyDown(focused(), { key: "ArrowUp" })).toBe(true);
  expect(fireEvent.keyDown(focused(), { key: "ArrowLeft", altKey: true })).toBe(false);
  expect(focused().textContent).toBe("b");
});

test("one control is always the stop: the last used, else the chosen", async () => {
  const { rerender } = render(<Group lines={GRID} />);
  expect(tabStops()).toEqual(["b"]);
  const show = (group: GroupProps) => act(async () => rerender(<Group {...group} />));
  // Until the group is entered, the stop goes with the choice.
  await show({ lines: [["a"]] });
  expect(tabStops()).toEqual(["a"]);
  await show({ lines: GRID });
  expect(tabStops()).toEqual(["b"]);
  screen.getByText("e").focus();
  focused().blur();
  expect(tabStops()).toEqual(["e"]);
  await show({ lines: GRID, off: "e" });
  expect(tabStops()).toEqual(["b"]);
  // A new one that has the focus at once.
  rerender(<Group lines={[["a", "b"]]} />);
  screen.getByText("b").focus();
  await act(async () => {});
  expect(tabStops()).toEqual(["b"]);
});

test("without a chosen one, the group is entered at what is marked for it", () => {
  render(
    <div ref={oneStop}>
      <button type="button">−</button>
      <button type="button" data-first>
        +
      </button>
    </div>,
  );
  expect(tabStops()).toEqual(["+"]);
});
