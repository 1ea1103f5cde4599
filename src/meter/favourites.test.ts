import { expect, test } from "vitest";
import { starPressed, withoutFavourite } from "./favourites";

test.each([
  ["its own press", starPressed],
  ["the list of favourites", withoutFavourite],
])("a star that was taken by %s comes back with its groups", (_, take) => {
  const kept = { favourites: [{ name: "Vessine", groups: ["Legion"] }] };
  const without = take(kept, "Vessine");
  expect(without).toEqual({ favourites: [] });
  expect(starPressed(without, "Vessine")).toEqual(kept);
});
