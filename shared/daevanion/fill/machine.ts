import type { Board } from "../../catalog/board";
import { type BoardGraph, graphOf, layoutTextOf } from "./layout";
import { nodeOrderOf } from "./node-orders";

/**
 * Walks a board's nodes in a fixed order, each staying closed or opening. Exactly one
 * path leads to the end for every set of nodes that is joined to the start, and none for
 * any other: to find the best set means to find the best path.
 */
export interface FrontierMachine {
  readonly steps: readonly MachineStep[];
  /** The state that every whole path ends in. */
  readonly done: number;
  /** The most states after a step. */
  readonly maxStates: number;
  readonly sumStates: number;
}

export interface MachineStep {
  /** The node's place in the board's list. */
  readonly node: number;
  /** For each state before the step, the state after it when the node stays closed, or `NOWHERE`. */
  readonly skip: Int32Array;
  /** The same when the node opens. */
  readonly take: Int32Array;
  /** How many states there are after the step. */
  readonly count: number;
}

export const NOWHERE = -1;

const MACHINE_LIMITS = { maxStates: 2_000_000, maxFrontier: 120 };

/**
 * What has to be remembered between two steps: of the walked nodes that still have a
 * neighbour to come, which are open and which of these are joined so far.
 */
interface State {
  /** 0 for a closed node; open ones that are joined have the same number. */
  readonly groups: readonly number[];
  /** The start's group. */
  readonly start: number;
}

const START_TO_COME = -1;
/** Nothing can join the start's group any more: every other node stays closed. */
const COMPLETE = 0;

/** Null when it would take more states than the limits allow. */
export function frontierMachine(
  { near, root }: BoardGraph,
  order: readonly number[],
  limits = MACHINE_LIMITS,
): FrontierMachine | null {
  const stepOf = new Map(order.map((node, step) => [node, step]));
  const lastTouched = near.map((others, node) =>
    Math.max(...[node, ...others].map(it => stepOf.get(it) as number)),
  );
  const steps: MachineStep[] = [];
  let states: readonly State[] = [{ groups: [], start: START_TO_COME }];
  let frontier: readonly number[] = [];
  let maxStates = 1;
  let sumStates = 0;

  for (const [step, node] of order.entries()) {
    const walked = [...frontier, node];
    const stays = walked.map(it => (lastTouched[it] as number) > step);
    const touched = frontier.flatMap((it, place) => (near[node]?.includes(it) ? [place] : []));
    const after = new StateTable(stays);
    const skip = new Int32Array(states.length).fill(NOWHERE);
    const take = new Int32Array(states.length).fill(NOWHERE);
    // Numbered in this order, which also says which of equally good sets is found.
    for (const [number, state] of states.entries()) {
      if (node !== root) skip[number] = after.numberOf([...state.groups, 0], state.start);
      if (state.start === COMPLETE) continue;
      const { groups, start } = opened(state, touched, node === root);
      take[number] = after.numberOf(groups, start);
    }
    states = after.states;
    frontier = walked.filter((_, place) => stays[place]);
    steps.push({ node, skip, take, count: states.length });
    maxStates = Math.max(maxStates, states.length);
    sumStates += states.length;
    if (sumStates > limits.maxStates || frontier.length >= limits.maxFrontier) return null;
  }
  const done = states.findIndex(state => state.start === COMPLETE);
  return { steps, done, maxStates, sumStates };
}

/** The next node joins the groups that it touches into one, or begins one of its own. */
function opened({ groups, start }: State, touched: readonly number[], isStart: boolean): State {
  const joined = new Set(touched.map(place => groups[place] as number).filter(group => group > 0));
  const group = joined.size > 0 ? Math.min(...joined) : Math.max(0, ...groups) + 1;
  return {
    groups: [...groups.map(it => (joined.has(it) ? group : it)), group],
    start: isStart || joined.has(start) ? group : start,
  };
}

/** The states after one step. */
class StateTable {
  readonly states: State[] = [];
  private readonly numbers = new Map<string, number>();

  /** @param stays Of the walked nodes, which still have a neighbour to come. */
  constructor(private readonly stays: readonly boolean[]) {}

  /** The number of what these groups become, or `NOWHERE` when one could never join the start. */
  numberOf(groups: readonly number[], start: number): number {
    const state = this.stateOf(groups, start);
    if (!state) return NOWHERE;
    const key = String.fromCharCode(state.start + 1, ...state.groups);
    let number = this.numbers.get(key);
    if (number === undefined) {
      number = this.states.push(state) - 1;
      this.numbers.set(key, number);
    }
    return number;
  }

  private stateOf(groups: readonly number[], start: number): State | null {
    const staying = groups.filter((_, place) => this.stays[place]);
    let isComplete = start === COMPLETE;
    for (const [place, group] of groups.entries()) {
      if (group === 0 || this.stays[place] || staying.includes(group)) continue;
      // Nothing can join this group any more. Several can be left so in one step.
      if (group !== start) return null;
      isComplete = true;
    }
    if (isComplete) {
      return staying.some(group => group > 0) ? null : { groups: staying, start: COMPLETE };
    }
    // Numbered anew by their first node, so that equal states look the same.
    const firsts: number[] = [0];
    const numbers = staying.map(group => {
      const known = firsts.indexOf(group);
      return known < 0 ? firsts.push(group) - 1 : known;
    });
    return { groups: numbers, start: start > 0 ? firsts.indexOf(start) : start };
  }
}

const machines = new Map<string, FrontierMachine | null>();

/** The machine of the board's layout, made when it is first asked for; null when it is too large. */
export function machineFor(board: Board, graph: BoardGraph): FrontierMachine | null {
  const layout = layoutTextOf(board);
  let machine = machines.get(layout);
  if (machine === undefined) {
    machine = frontierMachine(graph, nodeOrderOf(board));
    machines.set(layout, machine);
  }
  return machine;
}

/** Makes the boards' machines ahead of a fill. */
export function warmMachines(boards: readonly Board[]): void {
  for (const board of boards) {
    const graph = graphOf(board);
    if (graph) machineFor(board, graph);
  }
}
