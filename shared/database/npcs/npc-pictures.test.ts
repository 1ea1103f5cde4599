/*
 * Checks the order in which `npcPicture` looks for a portrait: the table of monster pictures
 * first, then the two bosses kept beside it, else null.
 */
import { expect, test } from "vitest";
import tables from "#data/monster-icons.json";
import type { MonsterIcons } from "../../monster-icons";
import { npcPicture } from "./npc-pictures";

const { byId, byName } = tables as MonsterIcons;
/**
 * Taken from the table itself, so the test names no entry of it.
 */
const [[id, ownAsset]] = Object.entries(byId) as [[string, string]];
const [name] = Object.keys(byName) as [string];

// "Nobody" matches by id alone, the null id by name alone.
test.each([
  ["its own id wins", Number(id), name, "id", ownAsset],
  ["two bosses have theirs here", 2320311, "Nobody", "nc", "nc/ut_256_mob_fireguard_01"],
  ["also by their name", null, "Black Smoke Murute", "nc", "nc/ut_256_mob_ashguard_01"],
])("a monster's portrait: %s", (_, npcId, called, by, asset) => {
  expect(npcPicture({ npcId, name: called })).toEqual({
    by,
    src: `vaelimg://monster/${asset}.webp`,
  });
});

test("a monster without a portrait", () => {
  expect(npcPicture({ npcId: null, name: "" })).toBeNull();
});
