import { expect, test } from "vitest";
import { dbLink, mapRowsLink } from "./links";

const rows = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ zone: "poeta", row: `cube:${i}` }) as const);

test.each([
  [mapRowsLink([]), null],
  [mapRowsLink(rows(1)), "/map/poeta?row=cube%3A0"],
  // Only the first forty are linked, so only their zones count.
  [mapRowsLink([...rows(40), { zone: "altgard", row: "x" }])?.split(/[?,]/).length, 41],
  [mapRowsLink([...rows(1), { zone: "altgard", row: "x" }]), "/map?row=cube%3A0,x"],
  [dbLink("npcs", ""), "/items/npcs"],
  [dbLink("npcs", "Krao & co"), "/items/npcs?q=Krao%20%26%20co"],
])("%s", (link, expected) => {
  expect(link).toBe(expected);
});
