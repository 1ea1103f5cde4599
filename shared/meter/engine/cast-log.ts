import type { Cast } from "../types";
import type { Being } from "./being";
import { Casts } from "./casts";

const NONE: readonly Cast[] = [];

/** The last casts of each player, the oldest first. */
export class CastLog {
  private readonly byPlayer = new Map<Being, Casts>();

  /** `most` is how many are kept for each. */
  constructor(private readonly most: number) {}

  add(player: Being, skill: number, at: number): void {
    const casts = this.castsOf(player);
    if (casts.isFull) this.trim(casts);
    casts.add(at, skill);
    casts.shown = null;
  }

  of(player: Being): readonly Cast[] {
    const casts = this.byPlayer.get(player);
    if (!casts) return NONE;
    this.trim(casts);
    casts.shown ??= casts.map((skill, at) => ({ skill, at }));
    return casts.shown;
  }

  /** Takes over another log's casts. */
  merge(other: CastLog): void {
    for (const [player, casts] of other.byPlayer) this.take(player, casts);
  }

  /** A player goes on as another being. */
  move(player: Being, to: Being): void {
    const casts = this.byPlayer.get(player);
    if (!casts) return;
    this.byPlayer.delete(player);
    player.casts = null;
    this.take(to, casts);
  }

  private take(player: Being, casts: Casts): void {
    const own = this.castsOf(player);
    own.merge(casts);
    this.trim(own);
    own.shown = null;
  }

  /** The casts since a moment, no more than `most` of each player. */
  latest(since: number, most: number): CastLog {
    const log = new CastLog(most);
    for (const [player, casts] of this.byPlayer) {
      if (casts.latestAt < since) continue;
      casts.map((skill, at) => at >= since && log.add(player, skill, at));
    }
    return log;
  }

  private trim(casts: Casts): void {
    while (casts.length > this.most) casts.drop();
  }

  private castsOf(player: Being): Casts {
    if (player.casts?.keeper === this) return player.casts;
    let casts = this.byPlayer.get(player);
    if (!casts) {
      casts = new Casts(this);
      this.byPlayer.set(player, casts);
    }
    player.casts = casts;
    return casts;
  }
}
