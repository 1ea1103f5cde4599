import { expect, test } from "vitest";
import { shownName } from "./names";
import { playerRow } from "./test-rows";

test.each([
  ["shown", "Vessine", "Vessine"],
  ["stars", "Vessine", "*******"],
  ["stars", "Dunmarrowing", "********"],
  ["initials", "Vessine", "V…"],
  ["initials", "𝒱essine", "𝒱…"],
  ["stars", null, "Unknown"],
] as const)("%s: %s reads %s", (mode, name, shown) => {
  expect(shownName(playerRow({ name }), mode)).toBe(shown);
  // Your own name is never hidden.
  expect(shownName(playerRow({ name, you: "self" }), mode)).toBe(name ?? "Unknown");
});
