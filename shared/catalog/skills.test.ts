import { describe, expect, test } from "vitest";
import {
  baseSkillId,
  castName,
  SKILL_ICON_BASE,
  SKILL_ICON_CODES,
  SKILLS_TABLE,
  skillClassWords,
  skillFamilyId,
  skillIcon,
  skillNameOf,
} from "./skills";

test.each([
  ["a variant by its last two digits", 11_010_003, "Rending Blow", "Gladiator · Active skill"],
  ["a variant by its last four digits", 11_010_207, "Rending Blow", "Gladiator · Active skill"],
  ["a stigma", 13_700_000, "Assault Ambush", "Assassin · Stigma"],
  ["a passive's variant", 16_730_001, "Spirit's Descent", "Spiritmaster · Passive"],
  ["a spirit's attack", 100_011, "Fire Spirit: Basic Attack", "Spiritmaster · Active skill"],
  ["a merged attack", 100_020, "Water Spirit: Basic Attack", "Spiritmaster · Active skill"],
  ["a common action", 1000, "Rest", "Other · Active skill"],
  ["an unknown skill", 99_990_000, "Skill 99990000", null],
])("%s has a name and a class line", (_, id, name, classWords) => {
  expect(skillNameOf(id)).toBe(name);
  expect(skillClassWords(id)).toBe(classWords);
});

test("an unknown skill takes the name that the caller has", () => {
  expect(skillNameOf(99_990_000, "Mystery")).toBe("Mystery");
});

describe("a picture", () => {
  const fireSummon = SKILLS_TABLE["16100000"]?.icon;
  test.each([
    ["stands in the table", 16_100_001, null, fireSummon],
    ["follows the number of an unlisted Spiritmaster skill", 16_380_000, null, "038"],
    ["ends with number 40", 16_410_000, null, null],
    ["is the summon's for a spirit's basic attack", 100_011, null, fireSummon],
    ["is the summon's for a merged basic attack", 100_010, null, fireSummon],
    ["is the summon's for a spirit's own skill", 16_001_101, null, fireSummon],
    ["is the summon's for a name that tells the spirit", 777, "Fire Spirit: Wink", fireSummon],
    ["is missing for any other name", 777, "Fire Spirits", null],
  ])("%s", (_, id, name, picture) => {
    const address = picture === "038" ? `${SKILL_ICON_BASE}ICON_EL_SKILL_038.png` : picture;
    expect(skillIcon(id, name)).toBe(address);
  });

  test("is named after the class's own letters, not the shared ones", () => {
    expect([...SKILL_ICON_CODES.values()].join()).toBe("GL,TE,AS,RA,SO,EL,CL,CH");
  });
});

test.each([
  [100_015, 100_010, 100_015],
  [11_010_003, 11_010_000, 11_010_000],
  [1_230_050, 1_230_000, 1_230_050],
  [16_001_101, 16_001_101, 16_000_000],
])("skill %i merges under %i and belongs to the family %i", (id, base, family) => {
  expect(baseSkillId(id)).toBe(base);
  expect(skillFamilyId(id)).toBe(family);
});

test("a cast that no table knows takes its name from the player's rows", () => {
  const rows = [
    { skill: 99_990_107, name: "Relative" },
    { skill: 99_990_101, name: null },
    { skill: 99_990_102, name: "Own" },
  ];
  expect(castName(99_990_102, rows)).toBe("Own");
  expect(castName(99_990_101, rows)).toBe("Relative");
  expect(castName(99_990_201, rows)).toBe("Skill 99990201");
  expect(castName(11_010_000, [{ skill: 11_010_000, name: "Stale" }])).toBe("Rending Blow");
});
