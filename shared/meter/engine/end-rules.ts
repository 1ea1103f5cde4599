import type { FightEnd } from "../settings";
import type { Moment } from "./clock";
import type { Fight } from "./fight";

export interface EndRules {
  readonly fightEnd: FightEnd;
  /** Seconds without the user's side's damage; 0 never ends a fight. */
  readonly idleCut: number;
  /** The same for a boss fight. */
  readonly bossIdle: number;
}

/** An enemy that nothing was heard of for this long was let go. */
const LET_GO_SECONDS = 5;
/** The next enemy may come this long after the last one fell. */
export const GRACE_SECONDS = 2;

/** When a running fight ended, once time alone has ended it. The moment of asking changes nothing. */
export function endByTime(fight: Fight, now: number, rules: EndRules): Moment | null {
  const { lastOwn, lastDamage } = fight;
  if (fight.bosses.size > 0) return now - lastOwn.at >= rules.bossIdle ? lastDamage : null;
  if (rules.fightEnd === "dead") {
    const lastDown = allDown(fight, now);
    if (lastDown) return lastDown.at > lastOwn.at ? lastDown : lastOwn;
  }
  if (rules.idleCut === 0 || now - lastOwn.at < rules.idleCut) return null;
  return lastDamage;
}

/** The last enemy's fall, once every enemy is down or let go and the grace is over. */
function allDown(fight: Fight, now: number): Moment | null {
  // A fight that was just kept open needs no look at its enemies, and there may be thousands.
  if (now < fight.keptAt + GRACE_SECONDS) return null;
  let last: Moment | null = null;
  let since = fight.keptAt;
  for (const [enemy, down] of fight.engaged) {
    if (down) {
      if (!last || down.at > last.at) last = down;
      since = Math.max(since, down.at);
    } else {
      if (now - enemy.lastFought < LET_GO_SECONDS) return null;
      since = Math.max(since, enemy.lastFought + LET_GO_SECONDS);
    }
  }
  return now >= since + GRACE_SECONDS ? last : null;
}
