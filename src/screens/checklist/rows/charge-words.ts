import {
  type ChargeRefill,
  chargesLost,
  chargesNow,
  fullAt,
  nextChargeAt,
} from "../../../../shared/checklist/charges";
import type { ChargeState } from "../../../../shared/checklist/types";
import { periodWords } from "../../../../shared/words/spans";

/** Charges as they stand now. */
export interface ChargeView {
  readonly have: number;
  readonly cap: number;
  /** Null while no more can be held. */
  readonly nextIn: number | null;
  readonly fullIn: number;
  /** How many will land on a full count until the reset. */
  readonly wasted: number;
}

export function chargeView(
  state: ChargeState,
  refill: ChargeRefill,
  now: number,
  nextReset: number,
): ChargeView {
  const next = nextChargeAt(state, refill, now);
  return {
    have: chargesNow(state, refill, now),
    cap: refill.cap,
    nextIn: next && next - now,
    fullIn: fullAt(state, refill, now) - now,
    wasted: chargesLost(state, refill, now, nextReset),
  };
}

/** "11 of 12", "full in 5 h", "2 will be wasted before the reset" */
export function chargeWords({ have, cap, nextIn, fullIn, wasted }: ChargeView) {
  return {
    count: `${have} of ${cap}`,
    rest: nextIn === null ? "full" : `full in ${periodWords(fullIn)}`,
    waste: wasted > 0 ? `${wasted} will be wasted before the reset` : null,
  };
}

/** +1 every 12 h, held to 14 */
export function refillWords({ step, every, cap }: ChargeRefill): string {
  return `+${step} every ${periodWords(every)}, held to ${cap}`;
}
