/*
 * Runs the build rules on a made-up class and checks where each skill lands. The layout tests go
 * through one helper that fills in default loop and skill facts, so a test passes just what it
 * varies, then reads the hotbar, macros, priority or notes from the result. Expected stacks list a
 * key's own skill first, the bottom, and the top one last. A property test feeds in random builds,
 * and the closing tests call the key wording, the macro note and the class table directly.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import type { HotbarKey } from "../hotbar";
import type { ClassTableRow } from "./class-table";
import { classTableFrom } from "./class-table";
import { type DeriveInput, deriveBuild } from "./derive";
import { derivedMacroNote, keyRunWords } from "./macro-note";
import type { RuleFacts } from "./stacks";

/** Skills 1 to 40 are active, 41 to 60 stigmas, 61 to 70 passive. */
const SKILLS = Array.from({ length: 70 }, (_, place) => ({
  id: place + 1,
  name: `S${place + 1}`,
  category: place < 40 ? ("Active" as const) : place < 60 ? ("Dp" as const) : ("Passive" as const),
}));
/**
 * The basic attack and the Space skill sit at 40 and 39 so that low ids stay free for the stacks.
 * The class table test spreads this row too, so its empty lists, null filler and true macro must
 * match what a sparse row falls back to.
 */
const LOOP: ClassTableRow = {
  classKey: "test",
  basic: 40,
  heavy: 40,
  filler: null,
  space: 39,
  buffs: [],
  toggles: [],
  byHand: [],
  pairs: [],
  macro: true,
};
/**
 * With no condition, no charge and kind "damage", a skill has no reason to be by hand and is no
 * buff, so it goes to a stack.
 */
const PLAIN: RuleFacts = { conditions: [], kind: "damage", charge: false };

/**
 * The ids count as ranked, the most important first, since all get the same level. Anything in the
 * last argument replaces a default, so a test that passes its own standing leaves the ids empty.
 */
function derive(
  ids: readonly number[],
  loop: Partial<ClassTableRow> = {},
  facts: Readonly<Record<number, Partial<RuleFacts>>> = {},
  input: Partial<DeriveInput> = {},
) {
  return deriveBuild({
    className: "Tester",
    skills: SKILLS,
    standing: ids.map(id => ({ id, level: 10, rate: null })),
    loop: { ...LOOP, ...loop },
    words: new Map(Object.entries(facts).map(([id, own]) => [Number(id), { ...PLAIN, ...own }])),
    top: null,
    ...input,
  });
}

type Derived = ReturnType<typeof derive>;
/**
 * Takes anything with a hotbar, so the alternative bar can be read as well as the main one.
 */
const idsOn = ({ hotbar }: Pick<Derived, "hotbar">, key: HotbarKey) =>
  hotbar.find(slot => slot.key === key)?.stack.map(({ skillId }) => skillId);
const leftOff = ({ notes }: Derived) =>
  notes.lines.find(({ what }) => what === "Left off the bar")?.value ?? [];
const upTo = (count: number) => Array.from({ length: count }, (_, place) => place + 1);

test("stacks fill evenly, and under a filler from the second on", () => {
  const five = derive(upTo(5));
  expect([idsOn(five, "8"), idsOn(five, "7")]).toEqual([
    [1, 3, 5],
    [2, 4],
  ]);
  // The filler takes the top of key 8, which leaves three places there. Thirteen skills compete
  // for three stacks of four, so the last in rank, 12, drops out.
  const full = derive([...upTo(12), 20], { filler: 20 });
  expect([idsOn(full, "8"), idsOn(full, "7"), idsOn(full, "6")]).toEqual([
    [3, 5, 7, 20],
    [1, 2, 4, 6],
    [8, 9, 10, 11],
  ]);
  expect(leftOff(full)).toEqual(["S12"]);
});

// Without the pair, 5 would join 1 and 3 on key 8, as in the test before. Paired, the consumer 5
// lies right below its enabler 1, and both move to key 7.
test("a pair stays together, conditions lie below, and the harder cast goes first", () => {
  const pairs = [{ consumer: 5, enabler: 1 }];
  const facts = { 5: { conditions: ["after a block"] } };
  const paired = derive(upTo(5), { pairs }, facts);
  expect([idsOn(paired, "8"), idsOn(paired, "7")]).toEqual([
    [2, 4],
    [5, 1, 3],
  ]);
  // Skill 3 with 5 per cast leads the main stack and 4 with 2 leads the second; 1 and 2 have no
  // number and follow.
  const measured = derive(
    upTo(4),
    {},
    {},
    {
      perCast: new Map([
        [4, 2],
        [3, 5],
      ]),
    },
  );
  expect([idsOn(measured, "8"), idsOn(measured, "7")]).toEqual([
    [3, 1],
    [4, 2],
  ]);
});

// Stigmas come before active skills on the buffs' key, and it holds four, so 3 and 4 are left
// over.
test("buffs share a key, and what is pressed by hand takes the keys that are left", () => {
  const buffs = [1, 2, 3, 4, 41, 42];
  const buffed = derive(buffs, { buffs });
  expect(idsOn(buffed, "5")).toEqual([41, 42, 1, 2]);
  expect(leftOff(buffed)).toEqual(["S3", "S4"]);

  // Ten skills want a key by hand. Six get Q, E and 1 to 4; of the spare keys, 5 has the buff and
  // 7 a stack, so just 6 is open, for skill 7. The macro skips 6 because a key filled by hand is
  // no stack.
  const byHand = upTo(10).map(id => ({ id, why: "movement" as const }));
  const handy = derive([...upTo(10), 11, 12, 41], { byHand, buffs: [41] });
  expect(["Q", "E", "1", "4", "5", "6", "7"].map(key => idsOn(handy, key as HotbarKey))).toEqual([
    [1],
    [2],
    [3],
    [6],
    [41],
    [7],
    [12],
  ]);
  expect(leftOff(handy)).toEqual(["S8", "S9", "S10"]);
  expect(handy.macros[0]?.steps.map(({ key }) => key)).toEqual(["8", "7"]);
  expect(handy.notes.lines.find(({ what }) => what === "By hand")?.status).toMatch(
    /; past Q, E and 1 to 4, the empty keys of 5 to 7$/,
  );
});

// By default skill 2 goes to Q, the first key for the hand. The alternative puts it at the bottom
// of the main stack, under 1.
test("a skill for staggered targets is by hand, with the stack as the alternative", () => {
  const { notes, ...bar } = derive([1, 2, 40], {}, { 2: { conditions: ["staggered target"] } });
  expect(idsOn(bar, "Q")).toEqual([2]);
  expect(notes.alternative?.moved).toEqual([2]);
  expect(idsOn(notes.alternative as never, "8")).toEqual([2, 1]);
});

test("without a settled loop or a stack there is no macro", () => {
  const open = derive(upTo(5), { macro: false });
  expect([open.macros, open.notes.pickLoop, open.notes.sections.macros]).toEqual([
    [],
    true,
    undefined,
  ]);
  expect(open.notes.lines.find(({ what }) => what === "RMB")?.value).toEqual(["free"]);
  const empty = derive([]);
  expect(empty.macros).toEqual([]);
  expect(empty.notes.lines.map(({ what }) => what)).toEqual([
    "Active, where top players stand, in tiers",
    "Stigma, by share; 0 slotted",
    "Passive, where top players stand, in tiers",
    "RMB",
    "Defiance",
  ]);
});

// Gaps of 0.9, 0.8 and 0.5 between neighbouring levels start a new tier, while 0.4 and less don't.
// Skill 30 has the highest level but a rate of 49.9, and stays out of the priority. Of five
// stigmas the four with the largest shares are slotted; 41 is still listed in the notes.
test("levels make tiers and shares choose the stigmas", () => {
  const levels = [14, 13.9, 13.5, 13.2, 12.3, 11.5, 11, 10.9];
  const shares = [41.7, 91.4, 61.6, 90.7, 72.8];
  const standing = [
    ...levels.map((level, place) => ({ id: place + 1, level, rate: 100 })),
    ...shares.map((rate, place) => ({ id: place + 41, level: 9, rate })),
    { id: 30, level: 20, rate: 49.9 },
  ];
  const top = { players: 1510, madeOn: "2026-10-03", lowSample: true };
  const { priority, notes } = derive([], {}, {}, { standing, top });
  expect(priority).toEqual({ active: upTo(8), stigma: [42, 44, 45, 43], passive: [] });
  const [active, stigma] = notes.lines;
  expect(active?.value.map(line => line.split(".")[0])).toEqual([
    "1",
    "1",
    "1",
    "1",
    "2",
    "3",
    "4",
    "4",
  ]);
  expect(active?.words).toMatch(/of 1,510 top characters, numbers of 2026-10-03 \(Low sample\)$/);
  expect(stigma?.what).toBe("Stigma, by share; four slotted");
  expect(stigma?.value.slice(3)).toEqual(["S43 61.6 % (slot 4)", "S41 41.7 %"]);
});

// Ids run to 75, past the 70 known skills, and may repeat or fill several roles at once, such as
// basic, filler and buff.
test("no skill stands on two keys, whatever a build takes", () => {
  const id = fc.integer({ min: 1, max: 75 });
  const ids = fc.array(id, { maxLength: 12 });
  const facts = fc.record({
    conditions: fc.subarray(["staggered target", "after a block"]),
    kind: fc.constantFrom("damage", "heal", "utility", "buff"),
    charge: fc.boolean(),
  });
  fc.assert(
    fc.property(
      fc.array(fc.record({ id, level: fc.nat(40), rate: fc.constant(null) })),
      fc.record({
        basic: id,
        filler: fc.option(id),
        buffs: ids,
        toggles: ids,
        pairs: fc.array(fc.record({ consumer: id, enabler: id })),
      }),
      fc.array(fc.tuple(id, facts)),
      fc.constantFrom("stack" as const, undefined),
      (standing, loop, words, stagger) => {
        const input = { standing, words: new Map(words), ...(stagger && { stagger }) };
        const placed = derive([], loop, {}, input).hotbar.flatMap(({ stack }) =>
          stack.map(({ skillId }) => skillId),
        );
        // A set keeps the first of each id in order, so one repeat makes the two lists differ.
        expect(placed).toEqual([...new Set(placed)]);
      },
    ),
  );
});

// Keys come back in hand order whatever order they were given in. Four in a row become a range,
// but 1 and 2 stay apart.
test.each([
  [
    ["E", "Q", "2", "1", "3", "4", "6"],
    ["Q", "E", "1 to 4", "6"],
  ],
  [
    ["1", "2", "4"],
    ["1", "2", "4"],
  ],
  [
    ["8", "LMB"],
    ["8", "LMB"],
  ],
] as [HotbarKey[], string[]][])("the keys %j read as %j", (keys, words) => {
  expect(keyRunWords(keys)).toEqual(words);
});

test("a macro's note becomes shorter until it fits", () => {
  const places = (count: number) =>
    upTo(count).map(id => ({ id, why: "summon" as const, key: "Q" as const }));
  // Cuts the fixed 111 characters that open the note, so a change to that opening shifts these
  // expectations.
  const note = (count: number, length: number, hasBuffs = false) =>
    derivedMacroNote("it", places(count), hasBuffs, () => "x".repeat(length)).slice(111);
  expect(note(0, 1)).toBe("control mode.");
  expect(note(1, 4)).toBe("control mode. Xxxx stays by hand.");
  expect(note(2, 4, true)).toBe("control mode. Xxxx, xxxx and the buffs stay by hand.");
  // Exactly 200 characters still fit.
  expect(note(1, 60)).toMatch(/Xx+ stays/);
  // A name of 60 gives 111 + 14 + 60 + 15 = 200, the limit for a macro's note; 61 is one too many,
  // so the keys are named instead.
  expect(note(1, 61)).toBe("control mode. The skills on Q stay by hand.");
  expect(note(2, 61)).toBe("control mode. The two summons stay by hand.");
});

// The second "a" row wins, and its missing heavy attack falls back to basic, 7. Row "b" has no
// basic skill and is dropped, as are the unknown reason and the empty pair.
test("a class table keeps the rows that name the basic skills", () => {
  const row = { classKey: "a", basic: 1, space: 2, byHand: [{ id: 3, why: "x" }], pairs: [{}] };
  const table = classTableFrom({ classes: [row, { ...row, basic: 7 }, { classKey: "b" }, null] });
  expect([...table]).toEqual([["a", { ...LOOP, classKey: "a", basic: 7, heavy: 7, space: 2 }]]);
  expect(classTableFrom([]).size).toBe(0);
});
