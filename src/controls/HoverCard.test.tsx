// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HOVER_DELAY_MS, HoverCard } from "./HoverCard";
import { keepFocus } from "./keep-focus";

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

function draw() {
  render(
    <HoverCard card={() => "outer card"}>
      <button type="button">outer</button>
      <button type="button">other</button>
      <HoverCard card={() => "inner card"}>
        <button type="button">inner</button>
      </HoverCard>
    </HoverCard>,
  );
}

const element = (name: string) => screen.getByRole("button", { name });
const shown = () => screen.queryByRole("tooltip")?.textContent ?? null;
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

function move(from: string | null, to: string | null) {
  const at = (name: string | null) => (name ? element(name) : document.body);
  fireEvent.pointerOut(at(from), { relatedTarget: at(to) });
  fireEvent.pointerOver(at(to), { relatedTarget: at(from) });
  fireEvent.pointerMove(at(to));
}

test("a card shows after a rest, not while the pointer passes by", () => {
  draw();
  move(null, "outer");
  wait(HOVER_DELAY_MS - 1);
  move("outer", null);
  wait(1000);
  expect(shown()).toBeNull();
  move(null, "outer");
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("outer card");
});

const list = (names: readonly string[]) =>
  names.map(name => (
    <HoverCard key={name} card={() => `${name}'s card`}>
      <button type="button">{name}</button>
    </HoverCard>
  ));

test("a list that changes its order under a resting pointer changes no card", () => {
  const { rerender } = render(list(["first", "second"]));
  move(null, "first");
  wait(HOVER_DELAY_MS);
  rerender(list(["second", "first"]));
  // What the browser tells then: the pointer is on another row, though nobody moved it.
  fireEvent.pointerOut(element("first"), { relatedTarget: element("second") });
  fireEvent.pointerOver(element("second"), { relatedTarget: element("first") });
  wait(1000);
  expect(shown()).toBe("first's card");
  fireEvent.pointerMove(element("second"));
  expect(shown()).toBeNull();
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("second's card");
});

test("keyboard and pointer share one card: whichever moved last has it", () => {
  render(list(["first", "second"]));
  move(null, "first");
  wait(HOVER_DELAY_MS);
  fireEvent.keyDown(document.body, { key: "Tab" });
  act(() => element("second").focus());
  expect(shown()).toBe("second's card");
  // The page has scrolled: the pointer is on another row, though nobody moved it.
  fireEvent.pointerOut(element("first"), { relatedTarget: document.body });
  fireEvent.pointerOver(element("first"), { relatedTarget: document.body });
  wait(1000);
  expect(shown()).toBe("second's card");
  move(null, "first");
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("first's card");
  act(() => element("first").focus());
  act(() => element("second").focus());
  expect(shown()).toBe("second's card");
  fireEvent.pointerMove(element("first"));
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("first's card");
});

test("the card goes when its target scrolls away from under the pointer", () => {
  draw();
  move(null, "outer");
  wait(HOVER_DELAY_MS);
  fireEvent.scroll(document.body);
  expect(shown()).toBeNull();
});

test("of nested targets only the inner card shows", () => {
  draw();
  move(null, "outer");
  wait(HOVER_DELAY_MS);
  move("outer", "inner");
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("inner card");
  move("inner", "outer");
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("outer card");
});

test("after a press the card stays away until the pointer comes anew", () => {
  draw();
  move(null, "outer");
  wait(HOVER_DELAY_MS);
  fireEvent.pointerDown(element("outer"));
  move("outer", "other");
  wait(1000);
  expect(shown()).toBeNull();
  move("other", null);
  move(null, "outer");
  wait(HOVER_DELAY_MS);
  expect(shown()).toBe("outer card");
});

test("the keyboard shows a card at once, a click never does", () => {
  draw();
  fireEvent.pointerDown(element("outer"));
  act(() => element("outer").focus());
  expect(shown()).toBeNull();
  act(() => element("outer").blur());
  fireEvent.keyDown(document.body, { key: "Tab" });
  act(() => element("outer").focus());
  expect(shown()).toBe("outer card");
  expect(element("outer").getAttribute("aria-describedby")).toBe(screen.getByRole("tooltip").id);
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(shown()).toBeNull();
  expect(element("outer").getAttribute("aria-describedby")).toBeNull();
});

test("a control that inherits the focus shows no card", async () => {
  const list = (names: readonly string[]) => (
    <div ref={keepFocus}>
      {names.map(name => (
        <HoverCard key={name} card={() => `${name}'s card`}>
          <button type="button">{name}</button>
        </HoverCard>
      ))}
    </div>
  );
  const { rerender } = render(list(["first", "second"]));
  act(() => element("first").focus());
  expect(shown()).toBe("first's card");
  await act(async () => rerender(list(["second"])));
  expect(document.activeElement).toBe(element("second"));
  expect(shown()).toBeNull();
});
