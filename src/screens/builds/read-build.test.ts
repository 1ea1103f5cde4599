/*
 * Checks how loose records become complete build views, and how derived hotbars and macros are
 * laid over them. Fixed examples pin the reading of single fields, and a property test feeds
 * arbitrary JSON to the same reader. Later tests cover lists, own builds and the merging of
 * derived rows. Some of them read the real catalog and the shipped top builds, so a change in that
 * data can fail them without any change in code.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import type { OwnBuild } from "../../../shared/builds/build";
import { HOTBAR_KEYS } from "../../../shared/builds/hotbar";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { derivedByClass, mergeDerived, perCastOf, withAlternative } from "./derived-builds";
import { buildListFrom, buildViewFrom, ownBuildView } from "./read-build";
import { TOP_BUILD_VIEWS } from "./use-builds";

/**
 * The smallest record that these tests expect to be read. The spaces round the name are
 * deliberate: the first row below expects plain "B".
 */
const RECORD = { id: "a", classKey: "gladiator", name: " B " };
/**
 * Fields given by a test are spread last, so they can replace those of the base record.
 */
const read = (fields: object) => buildViewFrom({ ...RECORD, ...fields }, null);

// Each row pairs the added fields with what must come out. A missing `likes` reads as 0 while null
// stays null, 12.5 rounds to 13 and -4 rises to 0. A `tier` of 2 alone gives specs 2, and a level
// given as text falls back to 1. Node ids come out sorted, without the repeated 3 and the text
// "4".
test.each([
  [
    {},
    { name: "B", likes: 0, patch: null, source: null, rank: null, origin: "shipped", top: null },
  ],
  [{ likes: null }, { likes: null }],
  [{ likes: 12.5 }, { likes: 13 }],
  [{ likes: -4 }, { likes: 0 }],
  [{ patch: "2026-10-03T11:00:00Z" }, { patch: "2026-10-03" }],
  [{ patch: "Oct 3" }, { patch: null }],
  [{ source: "https://a.invalid/x" }, { source: "https://a.invalid/x" }],
  [{ source: "http://a.invalid/x" }, { source: null }],
  [{ rank: { word: "Best" } }, { rank: { score: 0, word: null } }],
  [
    {
      skills: [{ id: 1, tier: 2 }, { id: 2, specs: 7, tier: 1, level: "9" }, { id: 0 }],
    },
    {
      skills: [
        { id: 1, level: 1, specs: 2 },
        { id: 2, level: 1, specs: 3 },
      ],
    },
  ],
  [
    { boards: [{ boardId: 11, nodeIds: [3, 2, 3, "4"] }, {}] },
    { boards: [{ boardId: 11, nodeIds: [2, 3] }] },
  ],
  [{ top: { players: "many" } }, { top: null }],
  [
    { top: { players: 0, rates: { 1: 100, 2: 100.1, x3: 5 } } },
    { top: { players: 1, rates: { 1: 100 } } },
  ],
])("the record %j reads as %j", (fields, view) => {
  // Compares only the fields that a row names. Arrays must still agree in length, which is how the
  // skill with id 0 is shown to be gone.
  expect(read(fields)).toMatchObject(view);
});

test("a bar given in rows becomes stacks, and macros that name skills press their keys", () => {
  // `hotbar` is the first row and `hotbarRows` holds those stacked on it, column by column. The
  // first key collects 1, 3 and 4, and the row "x" is passed over.
  const view = read({
    hotbar: [1, 2, null],
    hotbarRows: [[3, 1], "x", [4]],
    macros: [{ name: "M", skillIds: [2, 9] }, { skillIds: [9] }],
  });
  const stacks = view?.hotbar.map(({ stack }) => stack.map(({ skillId }) => skillId));
  // The view lists every key of the bar, so only the first three are compared. The 1 standing
  // under 2 isn't kept a second time, and the null gives an empty stack.
  expect(stacks?.slice(0, 3)).toEqual([[1, 3, 4], [2], []]);
  // Skill 2 sits on key "2" and becomes a step. Skill 9 is on no key, so its step is dropped, and
  // the second macro, left without steps, is dropped whole.
  expect(view?.macros).toEqual([
    {
      name: "M",
      delayMs: 10,
      steps: [{ key: "2", delayMs: 10 }],
      note: null,
      preset: null,
      origin: null,
    },
  ]);
});

test("whatever a record holds, a build has all its fields or is none", () => {
  const json = fc.jsonValue({ maxDepth: 4 }) as fc.Arbitrary<unknown>;
  // A shipped view serves as the model for the full set of field names, so a field added to views
  // is covered here without a change.
  const fields = TOP_BUILD_VIEWS[0] as object;
  // No key is required, so records with any of the fields missing are tried too. `hotbarRows` is
  // added by hand because it is read from records but isn't a field of a view.
  const record = fc.record(
    Object.fromEntries([...Object.keys(fields), "hotbarRows"].map(key => [key, json])),
    { requiredKeys: [] },
  );
  const isText = (value: unknown) => typeof value === "string";
  // Three sources are mixed: any JSON, records with random fields, and such records with a valid
  // id, class and name laid over them. The last kind gets past the first checks, so the
  // expectations below have views to work on.
  fc.assert(
    fc.property(
      fc.oneof(
        json,
        record,
        record.map(fields => ({ ...fields, ...RECORD })),
      ),
      sent => {
        const view = buildViewFrom(sent, null);
        // Refusing a record is a correct outcome; what is ruled out is a view that is only partly
        // filled.
        if (!view) return;
        // Both sides are sorted, so the order of the fields doesn't matter, but one too many fails
        // as much as one too few.
        expect(Object.keys(view).sort()).toEqual(Object.keys(fields).sort());
        expect([view.id, view.name, view.author, view.note, view.updatedAt].every(isText)).toBe(
          true,
        );
        // Every key must be there in the fixed order, whatever bar was sent, as other code finds
        // slots by their key.
        expect(view.hotbar.map(({ key }) => key)).toEqual(HOTBAR_KEYS);
        // Likes and rank may be null, so 0 takes their place and only real numbers are put to the
        // test.
        const numbers = [
          ...view.skills.flatMap(({ id, level, specs }) => [id, level, specs]),
          ...Object.values(view.priority).flat(),
          ...view.boards.flatMap(({ boardId, nodeIds }) => [boardId, ...nodeIds]),
          ...view.items.flatMap(({ itemId, enchant }) => [itemId, enchant]),
          view.likes ?? 0,
          view.rank?.score ?? 0,
        ];
        // `Number.isInteger` turns down text, NaN and infinities along with fractions, and doesn't
        // convert its argument first.
        expect(numbers.every(Number.isInteger)).toBe(true);
      },
    ),
  );
});

test("the first of two records with one id counts", () => {
  // The null in the middle is skipped, and the third record repeats the id, so "C" must not
  // appear. The origin comes from the second argument.
  const builds = buildListFrom([RECORD, null, { ...RECORD, name: "C" }], "top");
  expect(builds.map(({ name, origin }) => [name, origin])).toEqual([["B", "top"]]);
});

test("an own build keeps what it holds", () => {
  // The cast only borrows a full set of fields from a read view; the id, the dates and `from` that
  // make it an own build are set after it.
  const own: OwnBuild = {
    ...(read({ classKey: "cleric" }) as never as OwnBuild),
    id: "own-abcdef",
    createdAt: "2026-10-01T00:00:00.000Z",
    updatedAt: "2026-10-02T00:00:00.000Z",
    from: "code",
  };
  // The patch is the day of `updatedAt`: `createdAt` is a day earlier, so a mix-up of the two
  // would show. The author's words come from `from`.
  expect(ownBuildView(own)).toMatchObject({
    classKey: "cleric",
    author: "from a code",
    patch: "2026-10-02",
    origin: "own",
  });
});

test("the top players' builds come with the rules' hotbar, and can take the other one", () => {
  // Exactly one top build for each class is expected, in the catalog's order.
  expect(TOP_BUILD_VIEWS.map(({ classKey }) => classKey)).toEqual([
    ...BUILDS_CATALOG.classes.keys(),
  ]);
  const [gladiator] = TOP_BUILD_VIEWS;
  if (!gladiator) throw new Error("No build");
  expect(gladiator.macros[0]?.steps).toHaveLength(2);
  const moved = withAlternative(gladiator);
  // The alternative must head the stack on key 8; further down it would fire only after others.
  expect(moved.hotbar.find(({ key }) => key === "8")?.stack[0]?.skillId).toBe(11_340_000);
  const heads = moved.derived?.lines.map(({ what }) => what);
  expect(heads).toContain("The stagger-only skill, on the stack");
  // A set drops repeats, so equality means that no heading stands twice among the derived lines.
  expect(heads).toEqual([...new Set(heads)]);
  // Taking the alternative a second time must leave the bar as it is.
  expect(withAlternative(moved).hotbar).toEqual(moved.hotbar);
});

test("derived skills of another class go, and with the key its macro step", () => {
  // Builds the shortest stack: one skill without a condition.
  const stack = (skillId: number) => [{ skillId }];
  // Key 7 holds a skill of another class and key 8 one of the gladiator's, and the macro presses
  // both.
  const row = {
    classKey: "gladiator",
    hotbar: [
      { key: "7", stack: stack(12_010_000) },
      { key: "8", stack: stack(11_010_000) },
    ],
    macros: [{ steps: [{ key: "7" }, { key: "8" }] }],
    perCast: { 5: 2, 6: 0, x: 1 },
  };
  // The second row repeats the class with other casts, and the null must be passed over.
  const table = { classes: [row, { ...row, perCast: { 9: 9 } }, null] };
  const builds = buildListFrom([RECORD, { ...RECORD, id: "b", classKey: "templar" }], "top");
  const [merged, untouched] = mergeDerived(builds, table, BUILDS_CATALOG);
  // With the foreign skill gone, key 7 is empty, so its step must go too and only key 8 remains.
  expect(merged?.macros[0]?.steps.map(({ key }) => key)).toEqual(["8"]);
  // `toBe` asks for the very same object: a build whose class has no row is passed through and not
  // copied.
  expect(untouched).toBe(builds[1]);
  // The first row of a class counts, so 9 is absent. The entry of 0 and the key that isn't a
  // number are dropped as well.
  expect([...perCastOf(table, "gladiator")]).toEqual([[5, 2]]);
  // A table of the wrong shape gives an empty map instead of an error.
  expect(derivedByClass([]).size).toBe(0);
});
