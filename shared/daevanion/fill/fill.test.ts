/*
 * Tests the fill at three depths: whole plans on shipped and drawn boards, the pool solver against
 * a brute-force search, and the stacking of goals into whole numbers. Plan tests go through
 * `planned`, which lays a partial request over a complete default one and flattens the answer to
 * words, pools and open ids. The property test goes round the planner, hands `fillBoards` random
 * worths and kept nodes, and compares the result with what `everySet` finds. The figures for
 * shipped boards rest on the catalog's data, so a change there can move them.
 */
import fc from "fast-check";
import { describe, expect, test } from "vitest";
import { ALL_BOARDS } from "../../catalog/all-boards";
import { type Board, nodeCost, nodeSetCost } from "../../catalog/board";
import { openSetOf, reachable } from "../open-set";
import { graphOf, layoutSignatureOf } from "./layout";
import { stackGoals } from "./levels";
import { frontierMachine } from "./machine";
import { NODE_ORDERS, nodeOrderOf } from "./node-orders";
import { planFill } from "./plan";
import { fillBoards } from "./pool-fill";
import type { FillRequest } from "./request";
import { drawnBoard } from "./test-board";
import { dpsValueOf } from "./worths";

/**
 * The order counts: `boardsOf` takes slots from 1, so slot 3 is index 2, and the frozen orders are
 * compared with these boards one by one.
 */
const GLADIATOR = ALL_BOARDS.slice(0, 6);
const boardsOf = (...slots: number[]) => slots.map(slot => GLADIATOR[slot - 1] as Board);

/**
 * After a refusal `pools` and `open` are empty, so only `words` tells it from a fill that opens
 * nothing.
 */
function planned(request: Partial<FillRequest>) {
  const answer = planFill({
    id: 1,
    goal: { kind: "dps" },
    // biome-ignore lint/suspicious/noThenProperty: a word, never called
    then: "none",
    boards: GLADIATOR,
    skills: [],
    shares: null,
    open: {},
    mode: "scratch",
    budgets: { points: 570, ariel: 232, azphel: 232 },
    ...request,
  });
  const pools = answer.ok ? answer.pools : [];
  const open = pools.flatMap(pool => pool.boards).flatMap(board => board.open);
  return { words: answer.words, pools, open };
}

const onlyPoints = (points: number) => ({ points, ariel: 0, azphel: 0 });

describe("the shipped layouts", () => {
  test("have their frozen orders, each with the machine it was chosen for", () => {
    // The signature changes with the layout's text, while `sumStates` also depends on the walking
    // order and on which states count as equal. A change to the machine's numbering of groups can
    // therefore fail here although no board has changed.
    const found = GLADIATOR.map(board => {
      const machine = frontierMachine(graphOf(board) as never, nodeOrderOf(board));
      return { name: board.name, signature: layoutSignatureOf(board), states: machine?.sumStates };
    });
    expect(found).toEqual(NODE_ORDERS.map(({ order: _, ...entry }) => entry));
  });

  // The last number may be lower than the points given: board 1 with 40 points reaches 380 for 39,
  // because the fortieth point adds nothing and a tie goes to the lower cost.
  test.each([
    [[1], 20, 210, 20],
    [[1], 40, 380, 39],
    [[2], 40, 430, 39],
    [[3], 40, 270, 40],
    [[4], 40, 250, 39],
    [[1, 2, 3, 4], 30, 380, 30],
    [[1, 2, 3, 4], 60, 710, 60],
    [[1, 2, 3, 4], 100, 1040, 100],
  ])("boards %j with %i points are worth %i for %i", (slots, points, worth, cost) => {
    const boards = boardsOf(...slots);
    const { open } = planned({ boards, budgets: onlyPoints(points) });
    const nodes = boards.flatMap(board => board.nodes).filter(node => open.includes(node.id));
    expect(nodes.reduce((sum, node) => sum + dpsValueOf(node, [], null), 0)).toBe(worth);
    expect(nodes.reduce((sum, node) => sum + nodeCost(node), 0)).toBe(cost);
  });

  // The choice between equal sets comes from the order in which `frontierMachine` numbers its
  // states and from the strict comparison in `costTable`, which keeps the first offer. Changing
  // either can open other nodes of the same worth and cost.
  test("of equally good sets always the same one opens", () => {
    // The remainder drops the board's part of an id: 110002 would become 2.
    const cells = (slot: number, points: number) =>
      planned({ boards: boardsOf(slot), budgets: onlyPoints(points) }).open.map(id => id % 10_000);
    expect(cells(3, 2)).toEqual([127, 128]);
    expect(cells(1, 18)).toEqual([41, 42, 43, 54, 55, 56, 58, 69, 84, 98, 99, 128, 129, 144]);
  });

  test("a whole class with points to spare", () => {
    // Spent and left add up to each pool's own budget: 313 + 257 = 570 and 156 + 76 = 232. The
    // pool without any use for the goal still gets its sentence.
    expect(planned({}).words).toBe(
      "Max DPS maxed with 313 points; 257 left. Max DPS maxed with 156 points; 76 left. Nothing on Azphel raises Max DPS",
    );
  });
});

/** A few cells around a start, of any grade and shape. */
const board = (id: number) =>
  fc
    .array(fc.constantFrom<string>(".", "c", "c", "r", "l", "u"), { minLength: 12, maxLength: 12 })
    .map(cells => {
      // Overwrites whatever was drawn in the second row's second cell, so each board has exactly
      // one start, with a cell on all four sides.
      cells[5] = "S";
      return drawnBoard(
        [0, 4, 8].map(from => cells.slice(from, from + 4).join("")),
        id,
      );
    });

// Small boards keep the exhaustive check affordable: besides the start there are at most 11 nodes,
// so at most 2 ** 11 = 2048 sets for each board in a run.
test("no joined set is better or cheaper, with nodes to keep and without", () => {
  fc.assert(
    fc.property(
      board(11),
      board(12),
      fc.array(fc.nat(4), { minLength: 24, maxLength: 24 }),
      fc.array(fc.boolean(), { minLength: 24, maxLength: 24 }),
      fc.nat(20),
      (first, second, worths, wishes, budget) => {
        const inputs = [first, second].map((board, index) => {
          // Numbers the second board's nodes from 12, so that both boards draw from separate
          // halves of the 24 worths and wishes.
          const numbered = board.nodes.map((node, n) => [node.id, index * 12 + n] as const);
          return {
            board,
            values: new Map(numbered.map(([id, n]) => [id, worths[n] as number])),
            keep: openSetOf(
              board,
              numbered.filter(([, n]) => wishes[n]).map(([id]) => id),
            ),
          };
        });
        const fill = fillBoards(inputs, budget);
        const keptCost = inputs.reduce((sum, { board, keep }) => sum + nodeSetCost(board, keep), 0);
        // The refusal has to carry the sum over both boards, since they share one budget. Without
        // this early return the search below could find no affordable pair.
        if (keptCost > budget) {
          expect(fill).toEqual({ reason: "kept-over-budget", keptCost, budget });
          return;
        }
        // Any other refusal fails the run, so the kept nodes that `openSetOf` returns have to be
        // joined to the start.
        if ("reason" in fill) throw new Error(fill.reason);
        for (const [index, { board, keep }] of inputs.entries()) {
          const open = fill.boards[index]?.open ?? [];
          expect(reachable(board, open)).toBe(true);
          expect(open).toEqual(expect.arrayContaining([...keep]));
          expect(nodeSetCost(board, open)).toBe(fill.boards[index]?.cost);
        }
        const [one = [], other = []] = inputs.map(everySet);
        const pairs = one.flatMap(a =>
          other.map(b => ({ value: a.value + b.value, cost: a.cost + b.cost })),
        );
        const paid = pairs.filter(({ cost }) => cost <= budget);
        // The best value is settled first and the lowest cost among its equals second. Pairs worth
        // 7 for 5, 7 for 4 and 6 for 2 would demand 7 for 4.
        const value = Math.max(...paid.map(pair => pair.value));
        const cost = Math.min(...paid.filter(it => it.value === value).map(pair => pair.cost));
        expect({ value: fill.value, cost: fill.cost }).toEqual({ value, cost });
      },
    ),
    { numRuns: 1000 },
  );
});

/** The best worth of each cost among all joined sets that hold the kept nodes. */
function everySet({ board, values, keep }: Parameters<typeof fillBoards>[0][number]) {
  const start = board.nodes.find(node => node.kind === "start")?.id;
  const ids = board.nodes.map(node => node.id).filter(id => id !== start && !keep.includes(id));
  const best = new Map<number, number>();
  // Each bit decides on one free node: 5 is binary 101 and opens the first and the third. Kept
  // nodes are in every candidate and take no bit.
  for (let bits = 0; bits < 2 ** ids.length; bits++) {
    const open = [...keep, ...ids.filter((_, n) => (bits >> n) % 2 === 1)];
    if (!reachable(board, open)) continue;
    const cost = nodeSetCost(board, open);
    const value = open.reduce((sum, id) => sum + (values.get(id) ?? 0), 0);
    // Starting from 0 is enough because the drawn worths are never negative.
    best.set(cost, Math.max(value, best.get(cost) ?? 0));
  }
  return [...best].map(([cost, value]) => ({ cost, value }));
}

// In the first case the lower level rounds to 5, so one of the goal counts 5 + 1 = 6 and the node
// gets 3000 * 6 + 5 = 18005. In the second, scales 1000 and 100 give sums above 2 ** 53, and 10
// gives about 2e15. The third is still too large at scale 1, hence null.
test("worths are rounded more coarsely until their sums are exact, or refused", () => {
  const level = (worth: number, scale: number) => ({ worths: new Map([[1, worth]]), scale });
  expect(stackGoals(level(3, 1000), [level(0.5, 10)])).toMatchObject({
    scale: 1000,
    multipliers: [6, 1],
    values: new Map([[1, 18_005]]),
  });
  expect(stackGoals(level(2e13, 1000), [level(9, 1)])?.scale).toBe(10);
  expect(stackGoals(level(9e15, 1000), [level(9, 1)])).toBeNull();
});

describe("what a plan says", () => {
  const hp = { kind: "pick", stats: [{ name: "HP", unit: "", weight: 2 }], skills: [] } as const;
  const small = drawnBoard(["Sccu"]);
  const open = { 11: [110002] };

  // On the small board the two `c` nodes cost 1 each and the `u` costs 4. With 3 points both `c`
  // open and 1 is left; with 9 points and one `c` already open, the other two take 5 more and
  // leave 3. Rows that set no budgets run on the default ones.
  test.each([
    ["nothing was open", { budgets: onlyPoints(3) }, "HP with 2 points; 1 left"],
    ["a node more", { open, mode: "add", budgets: onlyPoints(2) }, "HP with 1 more point"],
    [
      "all of it",
      { open, mode: "add", budgets: onlyPoints(9) },
      "HP maxed with 5 more points; 3 left",
    ],
    [
      "all open",
      { open: { 11: [110002, 110003, 110004] }, mode: "add", budgets: onlyPoints(6) },
      "HP already maxed",
    ],
    [
      "no points",
      { budgets: onlyPoints(0) },
      "No points left to spend: raise the Daevanion points bar",
    ],
    [
      "out of reach",
      { boards: [drawnBoard(["Su"])], budgets: onlyPoints(3) },
      "No node within reach raises HP; 3 left",
    ],
    [
      "a goal of no use keeps what is open",
      { goal: { kind: "dps" }, open },
      "Nothing on Board 11 raises Max DPS",
    ],
    [
      "no data",
      { goal: { kind: "top" }, open },
      "No top players' data on Board 11 yet: left as it is",
    ],
    [
      "kept nodes cost too much",
      { open: { 11: [110002, 110003] }, mode: "add", budgets: onlyPoints(1) },
      "Your Board 11 board already spends 2 points, more than the bar's 1: raise the bar or start from scratch",
    ],
    [
      "loose nodes",
      { open: { 11: [110003] }, mode: "add" },
      "Some open nodes do not join the start: open the nodes between them or start from scratch",
    ],
    [
      "half a point",
      { budgets: onlyPoints(0.5) },
      "The points must be a whole number of 0 or more",
    ],
    ["a node without a price", { boards: [drawnBoard(["Sn"])] }, "This board cannot be filled"],
  ] as [string, Partial<FillRequest>, string][])("%s", (_, request, words) => {
    // The row's request is spread last, so it can replace the small board and the HP goal as well.
    expect(planned({ boards: [small], goal: hp, ...request }).words).toBe(words);
  });

  // The start is the fourth cell. The goal takes 110003 on its left for 1 point, and the other 2
  // points go to 110005 and 110006 on its right, which in scratch mode are not kept by force but
  // count as the lowest level.
  test("points that the goal leaves go to what comes next, then to open nodes", () => {
    const boards = [drawnBoard(["cccSccc"])];
    const top = {
      boards,
      goal: { kind: "top" },
      // biome-ignore lint/suspicious/noThenProperty: a word, never called
      then: "top",
      shares: { skills: {}, nodes: { 110003: 80 }, players: 1, boardPlayers: 1, madeOn: "" },
      open: { 11: [110005, 110006] },
    } as const;
    const { words, open } = planned({ ...top, budgets: onlyPoints(3) });
    expect(words).toBe("Like top players maxed with 1 point; 2 more keep nodes you had open");
    expect(open).toEqual([110003, 110005, 110006]);
  });

  // Boards 2, 5 and 6 belong to three different pools, so one goal with two stats is worded three
  // times, each time from that pool's boards alone.
  test("each pool names only the picks that it has", () => {
    const stats = ["Damage Boost", "PvE Damage Boost"].map(name => ({
      name,
      unit: "%",
      weight: 2,
    }));
    const goal = { kind: "pick", stats, skills: [] } as FillRequest["goal"];
    const { pools } = planned({ goal, boards: boardsOf(2, 5, 6) });
    expect(pools.map(pool => pool.facts.goal)).toEqual([
      "Damage Boost",
      "PvE Damage Boost",
      "Damage Boost and PvE Damage Boost",
    ]);
  });
});
