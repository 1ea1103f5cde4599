// @vitest-environment happy-dom
import { fireEvent, render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../shared/constants";
import { PICTURE_HOST } from "../../shared/hosts";
import { LazyPicture } from "./LazyPicture";

test("the program fetches a publisher's picture; one that fails leaves its box empty", () => {
  vi.stubGlobal(BRIDGE_NAME, {});
  const { container } = render(<LazyPicture src={`https://${PICTURE_HOST}/a.png`} size={36} />);
  const picture = container.querySelector("img") as HTMLImageElement;
  expect(picture.getAttribute("src")).toBe(`vaelimg://${PICTURE_HOST}/a.png`);
  fireEvent.error(picture);
  expect(container.firstElementChild?.childElementCount).toBe(0);
  vi.unstubAllGlobals();
});
