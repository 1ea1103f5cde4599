/*
 * Checks the share codes of builds, boards and board sets against the real catalog: generated
 * values go out and back, fixed examples pin the packed form, and faulty records have to be
 * refused with the right words. Generated builds first pass through `buildFieldsFrom`, the
 * function that `buildFromCode` ends with, so both sides of a comparison are already cut to the
 * limits. Faulty records are written with `writeShareCode`, so that the envelope holds and the
 * reader gets as far as the content.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import { BUILDS_CATALOG } from "../catalog/builds-catalog";
import { boardSetFrom } from "../daevanion/board-sets";
import { openSetOf } from "../daevanion/open-set";
import { DAMAGED_CODE, NEWER_CODE, writeShareCode } from "../share-code";
import {
  BOARD_CODE,
  BOARD_SET_CODE,
  boardCode,
  boardFromCode,
  boardSetCode,
  boardSetFromCode,
  nodeBitmap,
} from "./board-codes";
import { type BuildFields, buildFieldsFrom } from "./build";
import { BUILD_CODE, buildCode, buildFromCode } from "./build-code";
import { tooLongWords } from "./code-words";
import { HOTBAR_KEYS } from "./hotbar";

/**
 * The cast hides that `get` may find nothing; without this class the file would fail while
 * loading, at the list of skills. Boards are typed `never` so that they can be passed wherever a
 * board is wanted.
 */
const GLADIATOR = BUILDS_CATALOG.classes.get("gladiator") as never as {
  skills: Map<number, object>;
  boards: Map<number, never>;
};
const SKILLS = [...GLADIATOR.skills.keys()];
/**
 * The cast hides a null, so whatever is sent here needs a known class and a name. The generated
 * names start with "B" for that reason.
 */
const fieldsOf = (sent: object) => buildFieldsFrom(sent, BUILDS_CATALOG) as BuildFields;

const skillId = fc.constantFrom(...SKILLS);
const key = fc.constantFrom(...HOTBAR_KEYS);
const delayMs = fc.integer({ min: 10, max: 9900 });
/**
 * These are the 225 cells of board 11, from 11 * 10,000 + 1 on. Nodes that don't join the start
 * are dropped, so a hundred or more are drawn to make it likely that some remain.
 */
const nodeIds = fc.uniqueArray(fc.integer({ min: 110_001, max: 110_225 }), { minLength: 100 });

/** Builds as the editor lets them be saved. */
const build = fc
  .record({
    classKey: fc.constant("gladiator"),
    name: fc.string({ unit: "grapheme", minLength: 1 }).map(name => `B${name}`),
    note: fc.string({ unit: "grapheme" }),
    skills: fc.array(fc.record({ id: skillId, level: fc.nat(40), specs: fc.nat(3) })),
    hotbar: fc.array(
      fc.record({
        key,
        stack: fc.array(fc.record({ skillId, condition: fc.option(fc.string()) }), {
          minLength: 1,
        }),
      }),
    ),
    priority: fc.record({
      active: fc.array(skillId),
      stigma: fc.array(skillId),
      passive: fc.array(skillId),
    }),
    macros: fc.array(
      fc.record({
        name: fc.string(),
        delayMs,
        steps: fc.array(
          fc
            .record({ key }, { requiredKeys: ["key"] })
            .chain(step =>
              fc.option(delayMs, { nil: undefined }).map(delayMs => ({ ...step, delayMs })),
            ),
        ),
        note: fc.option(fc.string()),
        preset: fc.constantFrom(null, 1, 2, 3),
        origin: fc.constantFrom(null, "derived"),
      }),
    ),
    boards: nodeIds.map(nodeIds => [{ boardId: 11, nodeIds }]),
    items: fc.array(
      fc.record({ itemId: fc.integer({ min: 1, max: 9_999_999_999 }), enchant: fc.nat(15) }),
    ),
  })
  .map(fieldsOf);

/** A text that was cut at a blank loses that blank the next time. */
const trimmed = (value: unknown) =>
  JSON.parse(JSON.stringify(value), (_, it) => (typeof it === "string" ? it.trim() : it));

test("a build comes out of a chat as it went in", () => {
  fc.assert(
    fc.property(build, build => {
      const code = buildCode(build);
      expect(code).toMatch(/^VAEL2BUILD:[\w-]+:[a-z0-9]{4}$/);
      // The words around the code stand for a chat message: the reader has to find the code among
      // them.
      const read = buildFromCode(`try this ${code} tonight`, "gladiator", BUILDS_CATALOG);
      expect(trimmed(read)).toEqual({ build: trimmed(build) });
    }),
  );
});

test("a build is packed so that it fits into a message", () => {
  const sent = {
    classKey: "gladiator",
    name: "Burst",
    skills: [{ id: 11010000, level: 14 }],
    hotbar: [
      { key: "8", stack: [{ skillId: 11010000, condition: "after a block" }] },
      { key: "LMB", stack: [{ skillId: 11020000 }] },
    ],
    macros: [{ name: "M", delayMs: 10, steps: [{ key: "8" }, { key: "LMB" }] }],
    boards: [{ boardId: 11, nodeIds: [110098] }],
    items: [{ itemId: 5, enchant: 3 }],
  };
  // Hotbar keys without skills are left out, while the priority keeps its three empty rows because
  // their position tells them apart. The macro has no note, preset, origin or delay of its own, so
  // three entries are enough for it.
  const packed = {
    v: 1,
    class: "gladiator",
    name: "Burst",
    note: "",
    skills: [1101140],
    hotbar: [
      ["8", 1101, "after a block"],
      ["LMB", 1102],
    ],
    priority: [[], [], []],
    macros: [["M", 10, "8L"]],
    boards: [[11, nodeBitmap(11, [110098])]],
    items: [503],
  };
  expect(buildCode(fieldsOf(sent))).toBe(writeShareCode("VAEL2BUILD:", packed));
  // The nodes are cells 0 and 8, the lowest bit of two bytes. The bytes 1 and 1 are "AQE" in
  // base64url.
  expect(nodeBitmap(11, [110001, 110009])).toBe("AQE");
});

const codedBuild = (record: object) =>
  writeShareCode("VAEL2BUILD:", { v: 1, class: "gladiator", name: "B", ...record });

test("older and longer forms are read too", () => {
  // Here skills and items are lists, one slot holds its skills in pairs, and the macro's keys are
  // parted by commas. The loose "x" entries belong to nothing and have to vanish.
  const code = codedBuild({
    skills: [[1101, 57, 2], "x"],
    hotbar: [
      ["8", [[1101, "after a block"], [1102]]],
      ["7", "x", 1117, "first", "second"],
    ],
    macros: [["M", 20, "LMB,8,7", null, [30]]],
    boards: [[11, nodeBitmap(11, [110098, 110001])]],
    items: [[5, 3]],
  });
  const read = buildFromCode(code, null, BUILDS_CATALOG);
  // Level 57 is cut to 40, and node 110001 goes because it doesn't join the start. LMB has no
  // skill on the hotbar, so its step is dropped together with the 30, the one delay given; the
  // other two steps take the macro's 20. Lists have to match in length here, so a leftover entry
  // would fail.
  expect(read).toMatchObject({
    build: {
      skills: [{ id: 11010000, level: 40, specs: 2 }],
      macros: [
        {
          steps: [
            { key: "8", delayMs: 20 },
            { key: "7", delayMs: 20 },
          ],
        },
      ],
      boards: [{ boardId: 11, nodeIds: [110098] }],
      items: [{ itemId: 5, enchant: 3 }],
    },
  });
  const stacks = "build" in read ? read.build.hotbar.flatMap(slot => slot.stack) : [];
  // Key 7 comes before key 8 whatever their order in the code. "second" is lost because 1117
  // already has a condition.
  expect(stacks).toEqual([
    { skillId: 11170000, condition: "first" },
    { skillId: 11010000, condition: "after a block" },
    { skillId: 11020000, condition: null },
  ]);
});

test("boards and sets come out of a chat as they went in", () => {
  fc.assert(
    fc.property(nodeIds, fc.string({ maxLength: 24 }), (ids, name) => {
      // The nodes are cut to the joined ones first, since `boardFromCode` refuses a bitmap with
      // any other.
      const open = openSetOf(GLADIATOR.boards.get(11) as never, ids);
      const board = boardFromCode(`${boardCode(11, open)}!`, "gladiator", BUILDS_CATALOG);
      expect(board).toEqual({ boardId: 11, nodeIds: open });
      // Board 13 is empty and has to be missing from the result, as is board 11 when none of the
      // drawn nodes joined.
      const boards = { 11: open, 12: [120114], 13: [] };
      const set = boardSetFromCode(boardSetCode("gladiator", name, boards), null, BUILDS_CATALOG);
      expect(set).toEqual({
        classKey: "gladiator",
        name: name.replace(/\s+/g, " ").trim() || "From a code",
        boards: open.length > 0 ? { 11: open, 12: [120114] } : { 12: [120114] },
      });
    }),
  );
});

/**
 * Node 110098 joins the start by itself, node 110001 in the first cell doesn't.
 */
const [joined, loose] = [nodeBitmap(11, [110098]), nodeBitmap(11, [110001])];
const codedBoard = (record: object) => writeShareCode("VAEL2BOARD:", { v: 1, ...record });
const codedSet = (boards: unknown, rest = {}) =>
  writeShareCode("VAEL2BOARDS:", { v: 1, class: "gladiator", boards, ...rest });

// In the row with nodes behind the board's end, the "A" letters are zero bits. The 225 cells take
// 29 bytes, which are 39 letters, so decoding stops before the "_w" and would find just the joined
// node; it is the check of the length that refuses the code.
test.each([
  ["no board code", codedSet([[11, joined]]), BOARD_CODE.none],
  [
    "a changed letter",
    codedBoard({ board: 11, nodes: joined }).replace("eyJ", "eyK"),
    DAMAGED_CODE,
  ],
  ["a newer version", codedBoard({ v: 2 }), NEWER_CODE],
  [
    "a node that doesn't join the start",
    codedBoard({ board: 11, nodes: loose }),
    BOARD_CODE.unusable,
  ],
  ["an unknown board", codedBoard({ board: 17, nodes: "" }), BOARD_CODE.unusable],
  ["no bitmap", codedBoard({ board: 11, nodes: 5 }), BOARD_CODE.unusable],
  [
    "nodes behind the board's end",
    codedBoard({ board: 11, nodes: `${joined.padEnd(60, "A")}_w` }),
    BOARD_CODE.unusable,
  ],
  [
    "another class's board",
    codedBoard({ board: 21, nodes: "" }),
    "Made for Templar: paste it on the Templar's page",
  ],
])("a board code with %s is refused", (_, text, error) => {
  expect(boardFromCode(text, "gladiator", BUILDS_CATALOG)).toEqual({ error });
});

// One fault refuses the whole set, even beside a good board. A set with nothing open is refused
// too, though a single board with nothing open is accepted. The row of another class has no boards
// at all, which shows that the class is judged first.
test.each([
  ["no set code", codedBoard({ board: 11, nodes: joined }), BOARD_SET_CODE.none],
  [
    "a board twice",
    codedSet([
      [11, joined],
      [11, joined],
    ]),
    BOARD_SET_CODE.unusable,
  ],
  [
    "another class's board among its own",
    codedSet([
      [11, joined],
      [21, ""],
    ]),
    BOARD_SET_CODE.unusable,
  ],
  ["a node that doesn't join the start", codedSet([[11, loose]]), BOARD_SET_CODE.unusable],
  ["nothing open", codedSet([[11, ""]]), BOARD_SET_CODE.unusable],
  [
    "another class",
    codedSet([], { class: "templar" }),
    "Made for Templar: paste it on the Templar's page",
  ],
])("a set code with %s is refused", (_, text, error) => {
  expect(boardSetFromCode(text, "gladiator", BUILDS_CATALOG)).toEqual({ error });
});

/** Whatever stands in a code: often what it should be, or nearly. */
const junk = fc.oneof(
  fc.jsonValue(),
  fc.array(fc.tuple(fc.constantFrom(11, 12, 21, "11"), fc.constantFrom("", joined, loose, "AQ"))),
  fc.constantFrom("gladiator", "constructor", 1, 11, joined),
);
/**
 * The keys are those of all three kinds mixed, without `v`, so the version stays valid.
 */
const record = fc.dictionary(
  fc.constantFrom(
    ..."class name note skills hotbar priority macros boards items board nodes".split(" "),
  ),
  junk,
);

test("whatever a code holds, its reader gives what the settings take whole, or says why not", () => {
  const now = new Date(0).toISOString();
  fc.assert(
    fc.property(record, fc.constantFrom(BUILD_CODE, BOARD_CODE, BOARD_SET_CODE), (record, kind) => {
      // The record is spread last, so junk may replace the good class and name.
      const text = writeShareCode(kind.prefix, { v: 1, class: "gladiator", name: "B", ...record });
      const build = buildFromCode(text, null, BUILDS_CATALOG);
      // What was read has to pass through `buildFieldsFrom` a second time unchanged. Otherwise the
      // code's reader would let through something that is cut or dropped later.
      if ("build" in build) expect(trimmed(fieldsOf(build.build))).toEqual(trimmed(build.build));
      else expect([BUILD_CODE.none, BUILD_CODE.unusable]).toContain(build.error);

      const board = boardFromCode(text, null, BUILDS_CATALOG);
      if ("error" in board) expect([BOARD_CODE.none, BOARD_CODE.unusable]).toContain(board.error);
      else {
        // A board code names no class, so the board is looked for in all of them.
        const known = [...BUILDS_CATALOG.classes.values()].flatMap(
          it => it.boards.get(board.boardId) ?? [],
        );
        expect(openSetOf(known[0] as never, board.nodeIds)).toEqual(board.nodeIds);
      }

      const set = boardSetFromCode(text, null, BUILDS_CATALOG);
      if ("error" in set)
        expect([BOARD_SET_CODE.none, BOARD_SET_CODE.unusable]).toContain(set.error);
      else {
        const known = BUILDS_CATALOG.classes.get(set.classKey) as never;
        const { name, boards } = set;
        const kept = boardSetFrom({ id: "set-abcdef", name, boards }, known, now);
        // The name is trimmed for the comparison because cutting it to its limit may leave a blank
        // at the end.
        expect(kept).toMatchObject({ name: name.trim(), boards });
      }
    }),
    { numRuns: 500 },
  );
});

test("any text is read without a fall", () => {
  const readers = [buildFromCode, boardFromCode, boardSetFromCode];
  fc.assert(
    fc.property(fc.string(), text => {
      // The result is an error and not an exception, even for an empty text.
      for (const read of readers) expect(read(text, null, BUILDS_CATALOG)).toHaveProperty("error");
    }),
  );
});

test("only a code of more than one message is too long", () => {
  // Exactly 2,000 characters still fit; the limit itself is allowed.
  expect(tooLongWords(2000)).toBeNull();
  expect(tooLongWords(2001)).toBe(
    "2,001 characters: too long for one Discord message (2,000 at most). Send it as a text file.",
  );
});
