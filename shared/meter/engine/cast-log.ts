import type { Cast } from "../types";
import type { Being } from "./being";

/** The last casts of each player, the oldest first. */
export class CastLog {
  private readonly byPlayer = new Map<Being, Cast[]>();

  /** `most` is how many are kept for each. */
  constructor(private readonly most: number) {}

  add(player: Being, cast: Cast): void {
    const casts = this.byPlayer.get(player);
    if (!casts) this.byPlayer.set(player, [cast]);
    else if (casts.push(cast) > this.most) casts.shift();
  }

  of(player: Being): readonly Cast[] {
    return this.byPlayer.get(player) ?? [];
  }

  /** Takes over another log's casts. */
  merge(other: CastLog): void {
    for (const [player, casts] of other.byPlayer) {
      // A cast may follow a fight's end before that fight is merged.
      const all = joinCasts(this.of(player), casts).toSorted((a, b) => a.at - b.at);
      this.byPlayer.set(player, all.slice(-this.most));
    }
  }

  /** Forgets whatever is older. */
  keepSince(at: number): void {
    for (const [player, casts] of this.byPlayer) {
      const kept = casts.filter(cast => cast.at >= at);
      if (kept.length > 0) this.byPlayer.set(player, kept);
      else this.byPlayer.delete(player);
    }
  }

  clear(): void {
    this.byPlayer.clear();
  }
}

/** Casts that stand in both come once: a fight's opening casts do. */
export function joinCasts(earlier: readonly Cast[], later: readonly Cast[]): readonly Cast[] {
  if (earlier.length === 0) return later;
  return [...earlier, ...later.filter(cast => !earlier.includes(cast))];
}
