import { expect, test } from "vitest";
import { sightTeller } from "./page-sight";

test("a page is told what is new, but not that its window has yet to show", () => {
  const told: boolean[] = [];
  const { tell } = sightTeller((_, isSeen) => told.push(isSeen));
  for (const isSeen of [false, false, true, true, false, false, true]) tell(isSeen);
  expect(told).toEqual([true, false, true]);
});
