import type { FightView } from "../../../../../shared/meter/types";

/** The pace says little before. */
const PACE_SECONDS = 8;
const LONGEST_KILL_SECONDS = 3 * 3600;

type Paced = Pick<FightView, "pace" | "targetHp">;
type Timed = Pick<FightView, "berserkAt" | "serverMs">;

/** How long the boss still lives at this pace. */
export function killSeconds(fight: Paced): number | null {
  const pace = paceOf(fight);
  if (pace === null) return null;
  const seconds = Math.ceil(pace.hp / pace.perSecond);
  return seconds > LONGEST_KILL_SECONDS ? null : seconds;
}

/** Negative once the target is berserk. */
export function berserkSeconds({ berserkAt, serverMs }: Timed): number | null {
  if (berserkAt == null || serverMs == null) return null;
  // The last second would round up to a negative zero.
  return Math.ceil((berserkAt - serverMs) / 1000) || 0;
}

/** The HP that the target will have when it goes berserk; null when it dies before. */
export function hpAtBerserk(fight: Paced & Timed): number | null {
  const pace = paceOf(fight);
  const berserk = berserkSeconds(fight);
  if (pace === null || berserk === null || berserk <= 0) return null;
  const kill = killSeconds(fight);
  if (kill !== null && kill < berserk) return null;
  return Math.max(0, Math.round(pace.hp - pace.perSecond * berserk));
}

function paceOf({ pace, targetHp }: Paced) {
  if (!targetHp || targetHp.hp <= 0) return null;
  if (!pace || pace.seconds < PACE_SECONDS || pace.damage <= 0) return null;
  return { hp: targetHp.hp, perSecond: pace.damage / pace.seconds };
}
