import type { FightView } from "./types";

/**
 * Of fights from the newest on, as many as there is room for. An evening is remembered by its bosses:
 * lesser fights make room first. The newest stays, since it is the one that is looked at.
 */
export function keptFights(fights: readonly FightView[], room: number): readonly FightView[] {
  let kept = fights;
  while (kept.length > room) {
    const lesser = kept.findLastIndex(({ boss }, i) => i > 0 && !boss);
    kept = kept.toSpliced(lesser < 0 ? kept.length - 1 : lesser, 1);
  }
  return kept;
}
