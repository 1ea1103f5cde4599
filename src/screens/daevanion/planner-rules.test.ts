import { expect, test } from "vitest";
import { ALL_BOARDS } from "../../../shared/catalog/all-boards";
import type { Board } from "../../../shared/catalog/board";
import type { BoardSet } from "../../../shared/daevanion/board-sets";
import { planFill } from "../../../shared/daevanion/fill/plan";
import type { FillPlan, FillRequest, TopShares } from "../../../shared/daevanion/fill/request";
import type { FillGoal } from "../../../shared/daevanion/goal";
import { fillPreview, fillRefusalWords, fillStamp } from "./fill-preview";
import { barsOf, fillScope, spentByPool } from "./fill-scope";
import { goalForClass, setStatWeight, toggleSkillPick, toggleStatPick } from "./goal-picks";
import { previewReason } from "./node-reason";
import { changeWords, scratchWords } from "./planner-words";
import { nextSetName, renameProblem } from "./set-names";
import { topSharesOf } from "./top-shares";

const BOARDS = ALL_BOARDS.slice(0, 6);
const boardAt = (slot: number) => BOARDS[slot - 1] as Board;
const UNSET = { points: null, ariel: null, azphel: null };
/** Two points on Nezekan and one on Zikel. */
const OPEN = { 11: [110097, 110098], 12: [120114] };

function scopeOf(changes: Partial<Parameters<typeof fillScope>[0]>) {
  return fillScope({
    boards: BOARDS,
    level: 45,
    scope: "all",
    inView: boardAt(1),
    bars: barsOf(UNSET, spentByPool(BOARDS, OPEN)),
    open: OPEN,
    ...changes,
  });
}

test.each([
  ["an unset bar has what is spent", {}, { points: 3, ariel: 0, azphel: 0 }],
  ["what other boards spend is theirs", { scope: "board" }, { points: 2, ariel: 0, azphel: 0 }],
  [
    "others may spend the whole bar",
    { scope: "board", bars: { points: 1, ariel: 9, azphel: 9 } },
    { points: 0, ariel: 0, azphel: 0 },
  ],
] as const)("a fill's points: %s", (_, changes, budgets) => {
  expect(scopeOf(changes)).toMatchObject({ budgets });
});

test.each([
  ["no board", { level: 11 }, "No board is open at level 11: Nezekan unlocks at level 12"],
  [
    "a locked one",
    { level: 30, scope: "board", inView: boardAt(4) },
    "Triniel unlocks at level 40: pick an open board, or raise the level",
  ],
  [
    "spent elsewhere",
    { scope: "board", bars: { points: 0, ariel: 0, azphel: 0 } },
    "Your other boards already spend 1 points, more than the bar's 0: raise the bar",
  ],
] as const)("a fill is refused: %s", (_, changes, refusal) => {
  expect(scopeOf(changes)).toEqual({ refusal });
});

test("a refused pool is told of whole, with the boards that weren't asked about", () => {
  const room = scopeOf({ scope: "board", bars: { points: 2, ariel: 0, azphel: 0 } }) as never;
  const failure = { ok: false, reason: "kept-over-budget", pool: "points", keptCost: 2 } as never;
  expect(fillRefusalWords(failure, room, BOARDS, { points: 2, ariel: 0, azphel: 0 })).toBe(
    "Your boards already spend 3 points, more than the bar's 2: raise the bar or start from scratch",
  );
});

const HP = { name: "HP", unit: "" } as const;
const request: FillRequest = {
  id: 1,
  goal: { kind: "dps" },
  // biome-ignore lint/suspicious/noThenProperty: a word, never called
  then: "none",
  boards: BOARDS,
  skills: [],
  shares: null,
  open: OPEN,
  mode: "scratch",
  budgets: { points: 2, ariel: 0, azphel: 0 },
};

test("a preview shows what changes, and speaks of idle pools aside", () => {
  const preview = fillPreview(planFill(request) as FillPlan, OPEN);
  expect(preview).toMatchObject({
    main: "Max DPS with 2 points",
    aside: "No points left to spend: raise the Ariel points bar. Nothing on Azphel raises Max DPS",
    refunds: 2,
  });
  const changes = [...preview.boards.values()];
  expect(changes.reduce((sum, board) => sum + board.add.length, 0)).toBe(preview.opens);
  expect(changes.map(board => board.cost).reduce((a, b) => a + b)).toBe(2);

  const rich = planFill({ ...request, budgets: { points: 570, ariel: 232, azphel: 0 } });
  expect(fillPreview(rich as FillPlan, OPEN).main).toBe(
    "Boards 1 to 4: Max DPS maxed with 313 points; 257 left. Ariel: Max DPS maxed with 156 points; 76 left",
  );
});

test("a stamp knows boards by their nodes", () => {
  const stamp = (open: object) =>
    fillStamp({ classKey: "gladiator", setId: null, level: 45, boards: BOARDS, open } as never);
  expect(stamp({ 12: [120114], 11: [110098, 110097], 13: [] })).toBe(stamp(OPEN));
  expect(stamp({ 11: [110098] })).not.toBe(stamp(OPEN));
});

test("picks come and go, and the last one takes the goal along", () => {
  const picked = toggleStatPick({ kind: "dps" }, HP);
  expect(picked).toEqual({ kind: "pick", stats: [{ ...HP, weight: 2 }], skills: [] });
  const high = setStatWeight(picked, HP, 4);
  expect(high).toMatchObject({ stats: [{ weight: 4 }] });
  expect(toggleStatPick(high, HP)).toBeNull();
  const skill = toggleSkillPick(null, 11010000);
  expect(goalForClass(skill, new Set([11010000]))).toEqual(skill);
  expect(goalForClass(skill, new Set())).toBeNull();
});

test("each node says why a plan takes it", () => {
  const shares: TopShares = {
    skills: { 11010000: 50 },
    nodes: { 110098: 71.5 },
    players: 1,
    boardPlayers: 1,
    madeOn: "",
  };
  const skills = [{ id: 11010000, name: "Keen Strike", category: "Active", staggerOnly: false }];
  const node = (grade: string, name: string, value: number, unit = "") =>
    ({ id: 110098, kind: "stat", grade, stats: [{ name, value, unit }], skill: null }) as never;
  const levelUp = {
    kind: "skill",
    stats: [],
    skill: { id: 11010000, name: "Keen Strike", plus: 1 },
  };
  const why = (it: never, goal: FillGoal, then: "top" | "none" = "none") =>
    previewReason(it, { goal, then, skills, shares });

  expect(why(node("Unique", "Damage Boost", 1.5, "%"), { kind: "dps" })).toBe(
    "Max DPS: a damage Unique",
  );
  expect(why(node("Common", "Attack Bonus", 3), { kind: "dps" })).toBe("Max DPS: Attack Bonus +3");
  expect(why(levelUp as never, { kind: "dps" })).toBe(
    "Max DPS: Keen Strike +1, used by 50 % of top players",
  );
  const pick = toggleStatPick(null, HP) as FillGoal;
  expect(why(node("Common", "HP", 100), pick)).toBe("HP +100");
  expect(why(node("Common", "MP", 50), pick)).toBeNull();
  expect(why(node("Common", "MP", 50), pick, "top")).toBe(
    "Then Like top players: 71.5 % of them took it",
  );
});

test("a set's name is its own", () => {
  const sets = ["Raid", "raid 2", "A name of 24 characters!"].map(
    (name, n) => ({ id: `set-${n}`, name }) as BoardSet,
  );
  expect(nextSetName(sets, "  RAID ")).toBe("RAID 3");
  expect(nextSetName(sets, "A name of 24 characters!")).toBe("A name of 24 character 2");
  expect(nextSetName(sets, " ")).toBe("My boards");
  expect(renameProblem(sets, "set-0", "RAID")).toBeNull();
  expect(renameProblem(sets, "set-0", "Raid  2")).toBe(
    "Another set is called raid 2: pick another name",
  );
});

test("changes are told in words", () => {
  expect([changeWords(0, 0), changeWords(1, 0), changeWords(2, 3), changeWords(0, 1)]).toEqual([
    "Changes nothing",
    "Opens 1 node",
    "Opens 2 nodes · refunds 3",
    "Refunds 1",
  ]);
  expect(scratchWords(1)).toBe("Starts from empty boards: may refund your 1 open node");
});

test("top players' shares are read from whatever the builds hold", () => {
  const top = { players: 151, rates: { 11010000: 50, x: 3 }, nodeRates: { 1: 101, 110098: 7 } };
  expect(
    topSharesOf([null, { classKey: "gladiator", top, patch: "2026-10-03" }], "gladiator"),
  ).toEqual({
    skills: { 11010000: 50 },
    nodes: { 110098: 7 },
    players: 151,
    boardPlayers: null,
    madeOn: "2026-10-03",
  });
  for (const top of [[], { players: 0 }, undefined]) {
    expect(topSharesOf([{ classKey: "gladiator", top }], "gladiator")).toBeNull();
  }
});
