// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { DAY, HOUR } from "../../../../shared/units";
import { ChargeControl } from "./ChargeControl";
import type { RowKit } from "./row-kit";

const START = Date.parse("2026-10-20T18:00Z");
const REFILL = { every: DAY, step: 3, cap: 12 };

test("what was held before the last refill excuses no count that is too high", () => {
  const change = vi.fn();
  const control = (count: number, at: number) => {
    const kit = { resets: { daily: START + 9 * DAY }, change };
    const charge = { count, at };
    const row = { id: "shugo-festival", name: "Keys", count: 0, charge } as ChecklistRow;
    return (
      <ChargeControl row={row} refill={REFILL} now={at + HOUR} kit={kit as unknown as RowKit} />
    );
  };
  const corrected = (held: number) => {
    fireEvent.click(screen.getByLabelText(`Keys: ${held} of 12`));
    const field = screen.getByRole("textbox");
    fireEvent.change(field, { target: { value: "9" } });
    fireEvent.keyDown(field, { key: "Enter" });
    return change.mock.lastCall?.[0].charges["shugo-festival"];
  };
  const { rerender } = render(control(9, START));
  fireEvent.click(screen.getByText("Used one"));
  rerender(control(8, START));
  expect(corrected(8)).toEqual({ count: 9, at: START + 1 });
  rerender(control(1, START + DAY));
  expect(corrected(1)).toEqual({ count: 9 });
});
