import type { Being } from "./being";
import { CastLog } from "./cast-log";
import { addSums, noSums, type Sums } from "./sums";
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
  readonly sums = new Map<Being, Sums>();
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

  sumsOf(being: Being): Sums {
    this.lookUp(being);
    if (!being.sums) {
      being.hasNumbers = true;
      being.sums = noSums();
      this.sums.set(being, being.sums);
    }
    return being.sums;
  }

  /** Takes over the numbers of a fight that is over. */
  merge(other: Counts, now: number): void {
    for (const [being, tally] of other.tallies) this.tallyOf(being).merge(tally, now);
    for (const [owner, { count, known, tally }] of other.pastSummons) {
      this.addPastSummons(owner, { count: count - known, known: 0, tally }, now);
    }
    for (const [being, sums] of other.sums) addSums(this.sumsOf(being), sums);
    this.casts.merge(other.casts);
    this.incomplete ||= other.incomplete;
  }

  /**
   * Forgets what monsters took that are dead, or whose ids others have now, all but the one that is shown. An
   * evening of sieges has tens of thousands of them.
   */
  forgetTargets(shown: Being | null): void {
    const isGone = (being: Being) =>
      being.kind === "monster" && (being.id < 0 || being.isCorpse) && being !== shown;
    for (const being of this.sums.keys()) {
      if (!isGone(being)) continue;
      this.sums.delete(being);
      being.dropNumbers();
    }
    const pastSummons = [...this.pastSummons.values()].map(({ tally }) => tally);
    for (const { targets } of [...this.tallies.values(), ...pastSummons]) {
      for (const being of targets.keys()) if (isGone(being)) targets.delete(being);
    }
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
      else if (last !== being) {
        this.tallyOf(last).merge(tally, now);
        this.casts.move(being, last);
      } else continue;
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

  private addPastSummons(owner: Being, { count, known, tally }: PastSummons, now: number): void {
    let past = this.pastSummons.get(owner);
    if (!past) {
      past = { count: 0, known: 0, tally: new Tally(this.nowWindow) };
      this.pastSummons.set(owner, past);
    }
    past.count += count;
    past.known += known;
    past.tally.merge(tally, now);
  }
}

/** The latest of a player's earlier selves. The ties between those never change. */
function lastPast(being: Being): Being {
  let last = being;
  while (last.id < 0 && last.heir && last.heir.id < 0) last = last.heir;
  return last;
}
