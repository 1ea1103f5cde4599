import { expect, test } from "vitest";
import { fightIcon, monsterIconOf } from "./monster-icons";

const target = (template: number | null, name: string | null) =>
  ({ template, name }) as Parameters<typeof fightIcon>[0]["target"];

test.each([
  ["its template, whatever its name", target(2100003, "Forest Coradon"), "", "2100003"],
  ["its name", target(null, "Forest Coradon"), "", "f/mob_coradon_01"],
  ["the fight's name, when it has none", target(9, null), "Forest Coradon", "f/mob_coradon_01"],
  ["its name in the game's own letters only", target(null, "forest coradon"), "", null],
  ["nothing, without a target", null, "", null],
])("a fight's target is pictured by %s", (_, target, name, picture) => {
  expect(fightIcon({ target, name })).toBe(picture && `vaelimg://monster/${picture}.webp`);
});

test("a look-up tells which of the two it knew", () => {
  expect(monsterIconOf(1, "Ludra")).toEqual({ asset: "2301014", by: "name" });
  expect(monsterIconOf(2301014, "")).toEqual({ asset: "2301014", by: "id" });
  expect(monsterIconOf(1, "constructor")).toBeNull();
});
