import { expect, test } from "vitest";
import { iconHtml } from "./icon-html";

test("a mark without an icon of its own is a paw print", () => {
  const paw = iconHtml("pet", "mark");
  expect(iconHtml("pet-unheard-of", "mark")).toBe(paw);
  expect(iconHtml("toString", "mark")).toBe(paw);
  expect(iconHtml("check", "mark")).not.toBe(paw);
});
