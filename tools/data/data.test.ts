import { existsSync } from "node:fs";
import { mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { describe, expect, test } from "vitest";
import { categoryWord } from "../../shared/builds/skill-words";
import type { BoardFile } from "../../shared/catalog/board-file";
import type { ClassRecord } from "../../shared/catalog/class-records";
import { PLAYABLE_CLASSES } from "../../shared/catalog/classes";
import { CONDITION_WORDS, SKILL_KINDS } from "../../shared/catalog/skill-facts";
import type { ExtraSkillRow, SkillInfo } from "../../shared/catalog/skills";
import { DUMMY_IDS } from "../../shared/meter/dummies";
import { DATA } from "../build/folders";
import * as boardFile from "./boards";
import * as npcFile from "./npcs";
import * as skillFiles from "./skills";

const read = async (file: string) => JSON.parse(await readFile(join(DATA, file), "utf8"));

const { classes } = (await read("classes.json")) as { classes: ClassRecord[] };
const skills = classes.flatMap(({ name, skills }) =>
  skills.map(skill => ({ ...skill, class: name })),
);
const risingIds = skills.map(({ id }) => id).sort((a, b) => a - b);

/** How many values there are of each kind. */
function counted(values: readonly unknown[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const value of values) counts[String(value)] = (counts[String(value)] ?? 0) + 1;
  return counts;
}

describe("classes.json", () => {
  test.each(classes.map((record, i) => [record.name, record, PLAYABLE_CLASSES[i]] as const))(
    "%s agrees with the program's own table of classes",
    (_, record, playable) => {
      const { id, name, internalName, key, emblem, pcIds, weapons } = record;
      expect({ id, name, internalName, key, emblem, weapon: weapons[0] }).toEqual({
        id: playable?.id,
        name: playable?.name,
        internalName: playable?.internalName,
        key: playable?.key,
        emblem: playable?.emblem,
        weapon: playable?.weapon,
      });
      expect([pcIds.length, pcIds[0], pcIds[3]]).toEqual([4, ...(playable?.streamIds ?? [])]);
      expect(record.boards.map(board => board.id % 10)).toEqual([1, 2, 3, 4, 6]);
    },
  );

  test.each(classes.map(record => [record.name, record] as const))(
    "%s learns its skills in order",
    (_, { id, skills, skillCount }) => {
      expect(skillCount).toBe(35);
      const levels = (category: string) =>
        skills.filter(skill => skill.category === category).map(({ needLevel }) => needLevel);
      expect(levels("Active")).toEqual([1, 1, 1, 3, 4, 5, 7, 8, 10, 12, 14, 16]);
      expect(levels("Passive")).toEqual([1, 6, 9, 11, 13, 15, 17, 21, 23, 25]);
      expect(levels("Dp")).toEqual(Array(13).fill(22));
      const prefix = PLAYABLE_CLASSES.find(playable => playable.id === id)?.skillPrefix;
      for (const skill of skills) {
        const number = (skill.id / 10_000) % 100;
        expect(skill.id).toBe((Number(prefix) * 100 + number) * 10_000);
        // Passives, and no other skills, are numbers 71 to 80.
        expect(number > 70 && number <= 80).toBe(skill.category === "Passive");
        expect(skill.icon).toMatch(/\/ICON_[A-Z]{2}_SKILL_(Passive_)?\d{3}\.png$/);
        if (number === 70) expect(skill).toMatchObject({ category: "Dp", name: /^Assault / });
      }
      expect(skills.filter(({ name }) => name === "Defiance")).toHaveLength(1);
    },
  );

  test("no id is given twice, and no name twice in a class", () => {
    expect(new Set(risingIds).size).toBe(280);
    for (const { skills } of classes) expect(new Set(skills.map(({ name }) => name)).size).toBe(35);
  });
});

test("the class grid counts the skills that the classes have", async () => {
  const counts = (await read("skill-counts.json")) as Record<string, unknown>;
  for (const { key, skills } of classes) {
    const kinds = counted(skills.map(({ category }) => categoryWord(category)));
    expect(counts[key]).toEqual(Object.entries(kinds).map(([kind, count]) => ({ kind, count })));
  }
});

test("the skill tables describe the classes' skills", async () => {
  const table = (await read("skills.json")) as Record<string, SkillInfo>;
  expect(Object.keys(table).map(Number)).toEqual(risingIds);
  for (const { id, name, icon, category, class: owner } of skills) {
    expect(table[id]).toEqual({ name, icon, class: owner, category });
    expect(existsSync(join(DATA, "asset-pictures", new URL(icon).pathname)), name).toBe(true);
  }
  const extra = (await read("skills-extra.json")) as Record<string, ExtraSkillRow>;
  for (const [id, row] of Object.entries(extra)) {
    expect(table[id], `${row.name} is a class skill`).toBeUndefined();
    expect([...PLAYABLE_CLASSES.map(({ name }) => name), "Other"]).toContain(row.class);
  }
});

test("every skill has words that the program knows", async () => {
  const { skills: words } = await read("skill-words.json");
  type Words = { id: number; does: string; conditions: string[]; kind: string; chainOf: number };
  const rows = words as (Words & { charge: boolean; moving: boolean | null })[];
  expect(rows.map(({ id }) => id)).toEqual(risingIds);
  expect(counted(rows.map(({ kind }) => kind))).toEqual({
    damage: 148,
    buff: 86,
    utility: 18,
    heal: 11,
    debuff: 9,
    basic: 8,
  });
  expect(SKILL_KINDS).toEqual(expect.arrayContaining(rows.map(({ kind }) => kind)));
  const conditions = rows.flatMap(row => row.conditions);
  expect(conditions).toHaveLength(32);
  expect(new Set(conditions)).toEqual(new Set(CONDITION_WORDS));
  for (const { does } of rows) expect(does).toMatch(/^[A-Z].*[^.]\.$/);
  expect(rows.filter(({ charge }) => charge).map(({ id }) => id)).toEqual([
    12_090_000, 14_010_000, 15_060_000, 17_060_000,
  ]);
  expect(rows.filter(({ chainOf }) => chainOf).map(({ id, chainOf }) => [id, chainOf])).toEqual([
    [17_100_000, 17_090_000],
    [17_350_000, 17_070_000],
  ]);
});

test("every skill has numbers that suit it", async () => {
  type Numbers = { id: number; levels: { values: number[] } | null; specs: { atLevel: number }[] };
  const rows = (await read("skill-numbers.json")) as Numbers[];
  expect(rows.map(({ id }) => id)).toEqual(risingIds);
  const slots = { Active: [8, 12, 16], Passive: [], Dp: [5, 10, 15, 20, null] };
  for (const { id, levels, specs } of rows) {
    const category = skills.find(skill => skill.id === id)?.category ?? "Active";
    expect(specs.map(({ atLevel }) => atLevel)).toEqual(slots[category]);
    if (!levels) continue;
    expect(levels.values).toHaveLength(category === "Dp" ? 25 : 40);
    expect(levels.values).toEqual([...new Set(levels.values)].sort((a, b) => a - b));
  }
});

test("the boards name the classes' skills", async () => {
  const boards = (await read("daevanion-boards.json")) as BoardFile;
  const onBoards = skills.filter(({ category }) => category !== "Dp");
  expect(boards.skillNames).toEqual(Object.fromEntries(onBoards.map(({ id, name }) => [id, name])));
});

test("the table of NPCs has its form, its counts and every training target", async () => {
  const table = (await read("npcs.json")) as Record<string, [string, number, null, string | null]>;
  const rows = Object.entries(table);
  expect(rows).toHaveLength(12_959);
  expect(rows.filter(([, [, boss]]) => boss)).toHaveLength(1386);
  const broken = rows.filter(
    ([id, [name, boss, level, category]]) =>
      !/^2\d{6}$/.test(id) ||
      !/^\S.{1,100}\S$/.test(name) ||
      / {2}/.test(name) ||
      (boss !== 0 && boss !== 1) ||
      level !== null ||
      (category !== null && !boss),
  );
  expect(broken).toEqual([]);
  expect(DUMMY_IDS.filter(id => !table[id])).toEqual([]);
  expect(table["2000000"]).toEqual(["Punching Bag", 0, null, null]);
  expect(table["2400035"]).toEqual(["Melee Training Scarecrow", 1, null, null]);
  expect(table["2301006"]).toEqual(["Isolation Specialist Rahu", 1, null, "Raid"]);
});

test.each([
  ["skills", skillFiles.make],
  ["npcs", npcFile.make],
  ["boards", boardFile.make],
])("%s are the same bytes when made again", async (_, make) => {
  const folder = await mkdtemp(join(tmpdir(), "corvanta-data-"));
  try {
    make(folder);
    const files = await readdir(folder);
    expect(files).not.toEqual([]);
    for (const file of files) {
      expect((await readFile(join(folder, file))).equals(await readFile(join(DATA, file)))).toBe(
        true,
      );
    }
  } finally {
    await rm(folder, { recursive: true });
  }
});
