import { type FrontierMachine, NOWHERE } from "./machine";

/** What each node of a board is worth and costs, by its place in the board's list. */
export interface NodeNumbers {
  readonly worths: readonly number[];
  /** 0 for the start. */
  readonly costs: readonly number[];
  /** The nodes that have to be open. */
  readonly kept: ReadonlySet<number>;
}

export interface CostTable {
  /**
   * The most that a set is worth that costs exactly so many points; -Infinity without one,
   * or where a cheaper one is worth as much.
   */
  readonly best: Float64Array;
  /** The places of that set's nodes with the start; null without a trace. */
  readonly read: ((cost: number) => number[]) | null;
}

const TABLE_LIMITS = { maxCells: 4_000_000, maxTrace: 48_000_000 };

/** Null when the table would be larger than the limits allow. */
export function costTable(
  { steps, done, maxStates, sumStates }: FrontierMachine,
  { worths, costs, kept }: NodeNumbers,
  budget: number,
  withTrace: boolean,
  limits = TABLE_LIMITS,
): CostTable | null {
  const width = budget + 1;
  if (maxStates * width > limits.maxCells) return null;
  if (withTrace && sumStates * width > limits.maxTrace) return null;

  let before = new Layer(maxStates, width);
  let after = new Layer(maxStates, width);
  before.widen(0, 0, 0);
  before.worths[0] = 0;
  const cameFrom: (Uint16Array | Uint32Array)[] = [];
  const Cells = 2 * maxStates < 2 ** 16 ? Uint16Array : Uint32Array;
  let from = 1;

  for (const { node, skip, take, count } of steps) {
    const worth = worths[node] as number;
    const cost = costs[node] as number;
    const trace = withTrace ? new Cells(count * width) : null;
    after.clear(count);
    const held = before.worths;
    const found = after.worths;

    /** Offers every set of a state to the state that it leads to. */
    const offer = (state: number, next: number, isOpen: 0 | 1) => {
      const addedCost = isOpen * cost;
      const addedWorth = isOpen * worth;
      const low = before.low[state] as number;
      const high = Math.min(before.high[state] as number, budget - addedCost);
      if (next === NOWHERE || low > high) return;
      after.widen(next, low + addedCost, high + addedCost);
      const source = state * width;
      const target = next * width + addedCost;
      const cell = state * 2 + isOpen;
      for (let at = low; at <= high; at++) {
        const offered = (held[source + at] as number) + addedWorth;
        // What is equally good stays: it came from a lower state, or with the node closed.
        if (offered > (found[target + at] as number)) {
          found[target + at] = offered;
          if (trace) trace[target + at] = cell;
        }
      }
    };
    for (let state = 0; state < from; state++) {
      before.dropWorse(state);
      if (!kept.has(node)) offer(state, skip[state] as number, 0);
      offer(state, take[state] as number, 1);
    }
    if (trace) cameFrom.push(trace);
    [before, after] = [after, before];
    from = count;
  }

  function read(cost: number): number[] {
    const open: number[] = [];
    let state = done;
    let left = cost;
    for (const [step, { node }] of [...steps.entries()].reverse()) {
      const cell = cameFrom[step]?.[state * width + left] as number;
      if (cell % 2 === 1) {
        open.push(node);
        left -= costs[node] as number;
      }
      state = cell >> 1;
    }
    return open;
  }
  return { best: before.row(done), read: withTrace ? read : null };
}

/** The best worth for each state and cost. Only the costs that a state can have are ever touched. */
class Layer {
  readonly worths: Float64Array;
  readonly low: Int32Array;
  readonly high: Int32Array;

  constructor(
    states: number,
    private readonly width: number,
  ) {
    this.worths = new Float64Array(states * width);
    this.low = new Int32Array(states);
    this.high = new Int32Array(states).fill(-1);
  }

  clear(states: number): void {
    this.low.fill(this.width, 0, states);
    this.high.fill(-1, 0, states);
  }

  /** Lets the state have these costs too. */
  widen(state: number, low: number, high: number): void {
    const start = state * this.width;
    const oldLow = this.low[state] as number;
    const oldHigh = this.high[state] as number;
    const isNew = oldHigh < 0;
    if (isNew || low < oldLow) {
      this.worths.fill(-Infinity, start + low, start + (isNew ? high + 1 : oldLow));
      this.low[state] = low;
    }
    if (isNew || high > oldHigh) {
      if (!isNew) this.worths.fill(-Infinity, start + oldHigh + 1, start + high + 1);
      this.high[state] = high;
    }
  }

  /** A set that costs more without being worth more leads to no best one. */
  dropWorse(state: number): void {
    const start = state * this.width;
    const high = this.high[state] as number;
    let most = -Infinity;
    for (let at = this.low[state] as number; at <= high; at++) {
      const worth = this.worths[start + at] as number;
      if (worth > most) {
        most = worth;
        this.high[state] = at;
      } else this.worths[start + at] = -Infinity;
    }
  }

  /** One state's worths for every cost. */
  row(state: number): Float64Array {
    const start = state * this.width;
    const low = this.low[state] as number;
    const high = this.high[state] as number;
    const row = new Float64Array(this.width).fill(-Infinity);
    row.set(this.worths.subarray(start + low, start + high + 1), low);
    return row;
  }
}
