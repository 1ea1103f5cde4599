// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { bridge } from "../../../bridge";
import { useOverlayDrag } from "./use-overlay-drag";
import { useReportSize } from "./use-report-size";

const pressed = vi.fn();
let steps: unknown[] = [];
let sizes: unknown[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  steps = [];
  sizes = [];
  pressed.mockClear();
  vi.spyOn(bridge, "overlayDrag").mockImplementation(step => steps.push(step));
  vi.spyOn(bridge, "overlaySize").mockImplementation(size => sizes.push(size));
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function Plate({ axis, locked }: { axis?: "y"; locked?: boolean }) {
  const [plate, setPlate] = useState<HTMLElement | null>(null);
  useOverlayDrag(plate, axis);
  useReportSize(plate);
  return (
    <div data-locked={locked || undefined}>
      <div ref={setPlate} data-testid="plate">
        <span>free space</span>
        <button type="button">tool</button>
        <button type="button" data-drag-button onClick={pressed}>
          handle
        </button>
      </div>
    </div>
  );
}

/** Presses on a text of the plate and moves the pointer; answers how to let go. */
function press(text: string, ...travel: [number, number][]) {
  const at = screen.getByText(text);
  const pointer = { pointerId: 1, button: 0 };
  fireEvent.pointerDown(at, { ...pointer, screenX: 100, screenY: 100 });
  for (const [dx, dy] of travel) {
    fireEvent.pointerMove(at, { ...pointer, screenX: 100 + dx, screenY: 100 + dy });
  }
  return () => {
    fireEvent.pointerUp(at, pointer);
    fireEvent.click(at);
  };
}

test("a press becomes a drag after 4 pixels, and its last click presses nothing", () => {
  const hold = vi.spyOn(Element.prototype, "setPointerCapture");
  render(<Plate />);
  press("handle", [2, 2])();
  expect(steps).toEqual([]);
  // A pointer that was held comes back to what lies below it, whose card would open.
  expect(hold).not.toHaveBeenCalled();
  expect(pressed).toHaveBeenCalledTimes(1);

  const release = press("handle", [2, 2], [3, 4], [50, 60]);
  expect(document.documentElement.className).toBe("ov-dragging");
  release();
  expect(document.documentElement.className).toBe("");
  expect(steps).toEqual([
    { kind: "start" },
    { kind: "move", dx: 3, dy: 4 },
    { kind: "move", dx: 50, dy: 60 },
    { kind: "end" },
  ]);
  expect(pressed).toHaveBeenCalledTimes(1);
  press("handle")();
  expect(pressed).toHaveBeenCalledTimes(2);
});

test("other controls and locked pages don't drag", () => {
  const { rerender } = render(<Plate />);
  press("tool", [50, 50])();
  rerender(<Plate locked />);
  press("free space", [50, 50])();
  press("handle", [50, 50])();
  expect(steps).toEqual([]);
});

test("a drag up and down tells no way sideways, and ends when its release is lost", () => {
  render(<Plate axis="y" />);
  press("free space", [80, 3], [80, 9]);
  fireEvent.blur(window);
  expect(steps).toEqual([{ kind: "start" }, { kind: "move", dx: 0, dy: 9 }, { kind: "end" }]);
});

test("the page's size is told once it's quiet, with the hover cards beside it", async () => {
  const boxes: Record<string, [number, number]> = { plate: [360, 199.2], card: [708, 120] };
  vi.spyOn(HTMLElement.prototype, "getBoundingClientRect").mockImplementation(function (
    this: HTMLElement,
  ) {
    const [right, bottom] = boxes[this.dataset.testid ?? "card"] ?? [0, 0];
    return new DOMRect(0, 0, right, bottom);
  });
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  render(<Plate />);
  await wait(80);
  const card = document.createElement("div");
  card.className = "hv-card";
  for (let changes = 0; changes < 10; changes++) {
    document.body.append(card);
    await wait(20);
    card.remove();
    await wait(20);
  }
  document.body.append(card);
  await wait(80);
  card.remove();
  await wait(80);
  expect(sizes).toEqual([
    { width: 360, height: 200 },
    { width: 708, height: 200 },
    { width: 360, height: 200 },
  ]);
});
