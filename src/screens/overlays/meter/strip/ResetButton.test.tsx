// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ResetButton } from "./ResetButton";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test("only a second press resets, soon and with nothing else done between", () => {
  const onReset = vi.fn();
  render(<ResetButton state={null} onReset={onReset} />);
  const button = screen.getByRole("button", { name: "Reset" });
  fireEvent.click(button);
  act(() => void vi.advanceTimersByTime(3000));
  fireEvent.click(button);
  fireEvent.blur(button);
  fireEvent.click(button);
  // The other half of a double click: nobody has read the question yet.
  fireEvent.click(button, { detail: 2 });
  expect(onReset).not.toHaveBeenCalled();
  fireEvent.click(button);
  expect(onReset).toHaveBeenCalledTimes(1);
});
