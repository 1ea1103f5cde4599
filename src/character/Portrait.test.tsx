// @vitest-environment happy-dom
import { cleanup, fireEvent, render } from "@testing-library/react";
import { expect, test } from "vitest";
import { Portrait } from "./Portrait";

test("the initial stands there until the picture has come, and not again after that", () => {
  const draw = () => render(<Portrait src="https://example.com/mira.png" name="mira" size={36} />);
  const { container } = draw();
  expect(container.textContent).toBe("M");
  fireEvent.load(container.querySelector("img") as HTMLImageElement);
  expect(container.textContent).toBe("");
  cleanup();
  expect(draw().container.textContent).toBe("");
});
