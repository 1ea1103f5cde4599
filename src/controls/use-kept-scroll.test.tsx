// @vitest-environment happy-dom
import { cleanup, fireEvent, render } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useKeptScroll } from "./use-kept-scroll";

const ROW = 100;

beforeEach(() => {
  const tops = new WeakMap<Element, number>();
  vi.spyOn(Element.prototype, "scrollTop", "get").mockImplementation(function (this: Element) {
    return tops.get(this) ?? 0;
  });
  // As far as there is content.
  vi.spyOn(Element.prototype, "scrollTop", "set").mockImplementation(function (this: Element, top) {
    tops.set(this, Math.min(top, this.childElementCount * ROW));
  });
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

function Pane({ rows }: { readonly rows: number }) {
  return (
    <div ref={useKeptScroll("pane")} role="feed">
      {Array.from({ length: rows }, (_, row) => (
        <p key={String(row)} />
      ))}
    </div>
  );
}

test.each([
  ["what comes a moment later lets a pane be found as it was left", () => {}, 5 * ROW],
  ["what comes after a press elsewhere scrolls nothing", fireEvent.pointerDown, 2 * ROW],
])("%s", async (_, deed, top) => {
  const first = render(<Pane rows={9} />);
  const left = first.getByRole("feed");
  left.scrollTop = 5 * ROW;
  fireEvent.scroll(left);
  first.unmount();

  const { getByRole, rerender } = render(<Pane rows={2} />);
  deed(document.body);
  rerender(<Pane rows={9} />);
  // The page hears of the change.
  await Promise.resolve();
  expect(getByRole("feed").scrollTop).toBe(top);
});
