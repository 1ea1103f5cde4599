import type { Being } from "./being";
import { CastLog } from "./cast-log";
import { addSums, type NumberedSums, noSums } from "./sums";
import { Tally } from "./tally";

export interface PastSummons {
  count: number;
  /** Those of them that had dealt damage before this fight too. */
  known: number;
  readonly tally: Tally;
}

/** Casts of a player that are kept and shown. */
export const CASTS_KEPT = 40;

/** The numbers of one fight, or of all that came before it. */
export class Counts {
  /** By attacker; a summon has a tally of its own. */
  readonly tallies = new Map<Being, Tally>();
  /** By owner, what his summons did whose ids others have now. */
  readonly pastSummons = new Map<Being, PastSummons>();
  readonly sums = new Map<Being, NumberedSums>();
  readonly casts = new CastLog(CASTS_KEPT);
  /** Casts that led up to a fight. They count among what came before it, too. */
  opening: CastLog | null = null;
  /** Frames were lost while it was counted. */
  incomplete = false;

  /** `nowWindow` is how many seconds its "now" looks back. */
  constructor(readonly nowWindow: number) {}

  get hasDamage(): boolean {
    return this.tallies.size > 0 || this.pastSummons.size > 0;
  }

  tallyOf(attacker: Being): Tally {
    this.lookUp(attacker);
    if (!attacker.tally) {
      attacker.hasNumbers = true;
      attacker.tally = new Tally(this.nowWindow);
      this.tallies.set(attacker, attacker.tally);
    }
    return attacker.tally;
  }

  sumsOf(being: Being): NumberedSums {
    this.lookUp(being);
    if (!being.sums) {
      being.hasNumbers = true;
      being.sums = { ...noSums(), number: this.sums.size };
      this.sums.set(being, being.sums);
    }
    return being.sums;
  }

  /** The part of a tally's damage that a target took. */
  damageOn(target: Being, { targets }: Tally): number {
    const sums = this.sums.get(target);
    return sums ? targets.on(sums.number) : 0;
  }

  /** Takes over the numbers of a fight that is over. */
  merge(other: Counts, now: number): void {
    const targets = [...other.sums.keys()].map(being => this.sumsOf(being).number);
    for (const [being, tally] of other.tallies) this.tallyOf(being).merge(tally, now, targets);
    for (const [owner, { count, known, tally }] of other.pastSummons) {
      this.addPastSummons(owner, { count: count - known, known: 0, tally }, now, targets);
    }
    for (const [being, sums] of other.sums) addSums(this.sumsOf(being), sums);
    this.casts.merge(other.casts);
    this.incomplete ||= other.incomplete;
  }

  /**
   * Puts the tallies of beings that are gone together by player. Each aura or trap is a being of
   * its own, and so is each player in every zone: a long session has tens of thousands of them.
   * `before` are the numbers from before a fight, not gathered yet.
   */
  gatherPast(now: number, before?: Counts): void {
    for (const [being, tally] of this.tallies) {
      if (being.id >= 0) continue;
      const last = lastPast(being);
      const known = before?.tallies.has(being) ? 1 : 0;
      if (being.owner) this.addPastSummons(being.owner, { count: 1, known, tally }, now);
      else if (last !== being) this.tallyOf(last).merge(tally, now);
      else continue;
      this.tallies.delete(being);
      being.dropNumbers();
    }
    for (const [owner, past] of this.pastSummons) {
      const last = lastPast(owner);
      if (last === owner) continue;
      this.addPastSummons(last, past, now);
      this.pastSummons.delete(owner);
    }
  }

  private lookUp(being: Being): void {
    if (being.counts === this) return;
    being.counts = this;
    being.tally = this.tallies.get(being) ?? null;
    being.sums = this.sums.get(being) ?? null;
  }

  private addPastSummons(
    owner: Being,
    { count, known, tally }: PastSummons,
    now: number,
    targets?: readonly number[],
  ): void {
    let past = this.pastSummons.get(owner);
    if (!past) {
      past = { count: 0, known: 0, tally: new Tally(this.nowWindow) };
      this.pastSummons.set(owner, past);
    }
    past.count += count;
    past.known += known;
    past.tally.merge(tally, now, targets);
  }
}

/** The latest of a player's earlier selves. The ties between those never change. */
function lastPast(being: Being): Being {
  let last = being;
  while (last.id < 0 && last.heir && last.heir.id < 0) last = last.heir;
  return last;
}
