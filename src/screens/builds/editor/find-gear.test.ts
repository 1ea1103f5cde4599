import { expect, test } from "vitest";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { findGear } from "./find-gear";

test("the highest item level comes first, after what is called exactly as typed", () => {
  const gear = ["Ring", "Ring of Dawn", "Earrings"].map(
    (name, itemLevel) =>
      ({ id: itemLevel, name, itemLevel, grade: "Rare", classes: [], type: "Accessory" }) as object,
  );
  const found = findGear(gear as ItemRecord[], { name: "Cleric" }, "ring");
  expect(found.map(({ name }) => name)).toEqual(["Ring", "Earrings", "Ring of Dawn"]);
});
