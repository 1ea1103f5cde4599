// @vitest-environment happy-dom
import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { selectNumbers } from "./select-numbers";

test("a number is selected when its field is entered, but not half written", () => {
  render(
    <div ref={selectNumbers}>
      <input aria-label="Crafts" inputMode="numeric" defaultValue="12" />
      <input aria-label="Name" defaultValue="Mira" />
    </div>,
  );
  const [number, name] = screen.getAllByRole<HTMLInputElement>("textbox");
  const selected = (field = number) => [field?.selectionStart, field?.selectionEnd];
  number?.setSelectionRange(2, 2);
  number?.focus();
  expect(selected()).toEqual([0, 2]);

  // The window loses the focus and gets it back, and the field with it.
  number?.setSelectionRange(2, 2);
  for (const type of ["focusout", "focusin"]) {
    number?.dispatchEvent(new FocusEvent(type, { bubbles: true }));
  }
  expect(selected()).toEqual([2, 2]);

  name?.setSelectionRange(4, 4);
  name?.focus();
  expect(selected(name)).toEqual([4, 4]);
});
