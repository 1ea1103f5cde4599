// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { ignoreStrayPresses } from "./stray-press";

afterEach(cleanup);

function Fights() {
  const [fights, setFights] = useState(["first", "second", "third"]);
  return (
    <ul ref={ignoreStrayPresses}>
      {fights.map(fight => (
        <li key={fight}>
          <button type="button" onClick={() => setFights(fights.filter(it => it !== fight))}>
            Delete the {fight}
          </button>
        </li>
      ))}
    </ul>
  );
}

test("a double click deletes one, though the next slides under the pointer", () => {
  render(<Fights />);
  const press = (detail: number) =>
    fireEvent.click(screen.getAllByRole("button")[0] as Element, { detail });
  press(1);
  press(2);
  expect(screen.getAllByRole("button")).toHaveLength(2);
  press(1);
  expect(screen.getByRole("button").textContent).toBe("Delete the third");
});

test("of two quick presses of Enter the second is not for what got the focus meanwhile", () => {
  render(
    <p ref={ignoreStrayPresses}>
      <input aria-label="Name" />
      <input aria-label="Price" />
      <button type="button">Add</button>
    </p>,
  );
  const [name, price, add] = [...document.querySelectorAll("input, button")] as [
    Element,
    Element,
    Element,
  ];
  const press = (control: Element, key = "Enter", repeat = false) =>
    fireEvent.keyDown(control, { key, repeat });
  expect([press(name), press(price), press(add), press(add)]).toEqual([true, true, false, true]);
  // Whoever goes there himself means it; a held key never does.
  expect([press(name), press(name, "Tab"), press(add)]).toEqual([true, true, true]);
  vi.useFakeTimers({ toFake: ["performance"] });
  press(name);
  vi.advanceTimersByTime(600);
  expect([press(add, "Enter", true), press(add)]).toEqual([false, true]);
  vi.useRealTimers();
});

test("nobody has read a question who presses the same button twice", () => {
  render(
    <p ref={ignoreStrayPresses}>
      <button type="button">Leave</button>
    </p>,
  );
  const button = screen.getByRole("button");
  const enter = (repeat = false) => fireEvent.keyDown(button, { key: "Enter", repeat });
  const click = (detail: number) => fireEvent.click(button, { detail });
  expect([enter(), click(1)]).toEqual([true, true]);
  button.dataset.asking = "true";
  expect([enter(), enter(true), click(2), click(1)]).toEqual([false, false, false, true]);
  vi.useFakeTimers({ toFake: ["performance"] });
  enter();
  vi.advanceTimersByTime(600);
  expect(enter()).toBe(true);
  vi.useRealTimers();
});

function Adder() {
  const [isOpen, setOpen] = useState(false);
  const [name, setName] = useState("");
  return (
    <div ref={ignoreStrayPresses}>
      <input aria-label="Sent" />
      <button type="button" aria-expanded={false} onClick={() => setTimeout(() => setOpen(true))}>
        Add
      </button>
      {isOpen && (
        // biome-ignore lint/a11y/noAutofocus: as a form's first field.
        <input aria-label="Name" autoFocus value={name} onChange={it => setName(it.target.value)} />
      )}
    </div>
  );
}

test.each([
  ["letters", ["Shift", "R", "a", " ", "b"], "Ra b"],
  ["a space alone", [" ", "a"], undefined],
  ["an arrow", ["ArrowDown", "a"], undefined],
])("after a second Enter that was dropped %s say whether it was meant", async (_, keys, typed) => {
  render(<Adder />);
  fireEvent.keyDown(screen.getByLabelText("Sent"), { key: "Enter" });
  const add = screen.getByRole("button");
  for (const key of ["Enter", ...keys]) fireEvent.keyDown(add, { key });
  await act(() => new Promise(done => setTimeout(done)));
  expect(screen.queryByLabelText<HTMLInputElement>("Name")?.value).toBe(typed);
});

test("a control that stays in its place takes each press", () => {
  let presses = 0;
  render(
    <p ref={ignoreStrayPresses}>
      <button type="button" onClick={() => presses++}>
        <b>One</b> more <svg role="img" aria-label="Gold" />
      </button>
    </p>,
  );
  fireEvent.click(screen.getByText("One"), { detail: 1 });
  fireEvent.click(screen.getByRole("img"), { detail: 2 });
  fireEvent.click(screen.getByRole("button"), { detail: 3 });
  expect(presses).toBe(3);
});
