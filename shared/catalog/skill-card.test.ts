/*
 * Checks the skill card from raw table rows to finished lines. Rows go through `readSkillFacts`
 * and `readSkillNumbers`, which drop or replace broken fields, and the results are then worded by
 * `skillNumberRows`, `specialisationLine` and `skillFactsOf`. The rows are made up here, so no
 * expected value depends on the shipped tables.
 */
import { expect, test } from "vitest";
import { skillFactsOf } from "./skill-card";
import { readSkillFacts } from "./skill-facts";
import { readSkillNumbers, skillNumberRows, specialisationLine } from "./skill-numbers";

test("broken skill words lose what is broken and no more", () => {
  // A row without a usable id or without `does` is lost whole, and the second row of id 1 gives
  // way to the first. Within a kept row only the bad field suffers: the unknown kind becomes
  // "damage" and the unknown condition goes.
  const facts = readSkillFacts({
    skills: [
      null,
      { id: 1, does: " Hits. ", kind: "dance", conditions: ["after a nap", "after a crit"] },
      { id: 1, does: "Comes second." },
      { id: 2 },
      { id: 0, does: "Has no id." },
      { id: 3, does: "Heals.", kind: "heal", charge: true, moving: false, chainOf: 1 },
    ],
  });
  expect([...facts.values()]).toEqual([
    {
      id: 1,
      does: "Hits.",
      conditions: ["after a crit"],
      kind: "damage",
      charge: false,
      moving: null,
      chainOf: null,
    },
    {
      id: 3,
      does: "Heals.",
      conditions: [],
      kind: "heal",
      charge: true,
      moving: false,
      chainOf: 1,
    },
  ]);
  expect(readSkillFacts([]).size).toBe(0);
});

/**
 * Reads one row under id 1 and takes it back out, so a case names only the fields it is about.
 */
const numbersOf = (row: object) => readSkillNumbers([{ id: 1, ...row }]).get(1) ?? null;

// Fields left out give no line, hence the single row expected. 119.6 is rounded to 120 before it
// is split, which makes 2 min and not 1 min 60 s.
test.each([
  [{ cooldownS: 0 }, "Cooldown", "None"],
  [{ cooldownS: 1.46 }, "Cooldown", "1.5 s"],
  [{ cooldownS: 90 }, "Cooldown", "1 min 30 s"],
  [{ cooldownS: 119.6 }, "Cooldown", "2 min"],
  [{ mp: 0 }, "MP", "None"],
  [{ mp: 1200 }, "MP", "1,200"],
  [{ rangeM: 4.5 }, "Range", "4.5 m"],
  [{ castS: 0 }, "Cast", "Instant"],
  [{ castS: 1.5 }, "Cast", "1.5 s"],
])("%o reads as %s: %s", (row, label, value) => {
  expect(skillNumberRows(numbersOf(row), false)).toEqual([{ label, value }]);
});

test.each([
  [null, []],
  [0, [{ label: "Damage at level 1", value: "900 + 74.3 % of Attack" }]],
  [1.5, [{ label: "Damage at level 2", value: "1,691 + 74.3 % of Attack" }]],
  [99, [{ label: "Damage at level 2", value: "1,691 + 74.3 % of Attack" }]],
])("at level %s the damage is held to the levels there are", (level, rows) => {
  // The "?" is dropped before levels are counted, so 1691 becomes level 2 and the highest. Level 0
  // is raised to 1, 1.5 rounds to 2 and 99 is lowered to 2; null leaves the damage out.
  const numbers = numbersOf({ levels: { values: [900, "?", 1691], plusPct: 74.3 } });
  expect(skillNumberRows(numbers, false, level)).toEqual(rows);
});

test("specialisations are told by level and number", () => {
  const specs = [
    { slot: 1, atLevel: 8, options: ["Specialisation 1", "Specialisation 2", "Specialisation 3"] },
    { slot: 2, atLevel: 12, options: ["Specialisation 4"] },
    { slot: 3, atLevel: 16, options: ["Unnumbered"] },
    { slot: 4, options: ["Specialisation 5"] },
    { atLevel: 20, options: [] },
  ];
  // The row without a slot vanishes, and an option without digits leaves its level without
  // brackets.
  expect(specialisationLine(numbersOf({ specs }))).toBe(
    "Specialisations open at skill level 8 (1 to 3), 12 (4), 16, one more (5) with no level given",
  );
});

test("a passive's card has words and no numbers", () => {
  const [facts = null] = readSkillFacts({ skills: [{ id: 1, does: "Helps." }] }).values();
  const numbers = numbersOf({ mp: 5, specs: [{ slot: 1, options: [] }] });
  // Level 5 is passed as well, to show that `passive` outweighs it.
  const card = skillFactsOf(facts, numbers, true, () => null, 5);
  expect(card).toEqual({ does: "Helps.", conditions: [], marks: [], rows: [], gates: null });
});

test("the skill that opens another is named only when it is known", () => {
  const row = { id: 1, does: "Follows.", charge: true, moving: true, chainOf: 7 };
  const [facts = null] = readSkillFacts({ skills: [row] }).values();
  const marks = (name: string | null) => skillFactsOf(facts, null, false, () => name).marks;
  const own = ["Charge skill: hold to charge", "Usable while moving"];
  expect(marks("Lead")).toEqual([...own, "Opened by Lead"]);
  expect(marks(null)).toEqual(own);
});
