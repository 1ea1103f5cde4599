import { EMPTY_FIGHT, type FightView, type MeterState } from "../../shared/meter/types";
import { agoText, clockText, durationText } from "../../shared/words/spans";
import { fightSeconds, isCounted } from "./metrics";
import { compactNumber } from "./numbers";
import { thisFight } from "./views";

/** The words of fights that the tab, the plate and the Encounters panel share. */

/** Stands between the parts of every line of facts. */
export const DOT = " · ";

export function fightName({ name, id }: Pick<FightView, "name" | "id">): string {
  return name.trim() || `Fight ${id}`;
}

/** "Ashen Broodmother (Elite · Lv 62)". */
export function fightTitle(fight: FightView): string {
  const tag = fightTag(fight);
  return fightName(fight) + (tag ? ` (${tag})` : "");
}

/** What its target is: "Elite · Lv 62", "Training". */
export function fightTag({ target }: Pick<FightView, "target">): string | null {
  if (!target) return null;
  const parts = [
    target.dummy && "Training",
    target.category?.trim(),
    Number.isFinite(target.level) && `Lv ${target.level}`,
  ];
  return parts.filter(Boolean).join(DOT) || null;
}

/** A length as a stopwatch shows it, rounded as in the lists: one fight has one length everywhere. */
export function fightClock(seconds: number): string {
  return clockText(Math.round(seconds));
}

export function fightRunning({ end }: Pick<FightView, "end">): boolean {
  return end === null;
}

/** "6m 12s", "312.40M", "12p", "18 min ago". */
export function pastFightFacts(fight: FightView, now: number): string[] {
  const { seconds, total, endedAt } = fight;
  const players = fight.players.filter(row => isCounted(row, "damage")).length;
  const ago = agoText(endedAt, now);
  const facts = [durationText(seconds), compactNumber(total), `${players}p`];
  return ago ? [...facts, ago] : facts;
}

export function thisFightWords(state: MeterState | null, now: number): string {
  const fight = thisFight(state);
  if (!fight) return "Waiting for a fight";
  const then = fightRunning(fight) ? fightClock(fight.seconds) : endedWords(fight, now);
  return fightName(fight) + DOT + then;
}

/** "1.03B · 24:06 in fights". */
export function sinceResetWords(state: MeterState | null): string {
  const { session } = state ?? { session: EMPTY_FIGHT };
  return `${compactNumber(session.total)}${DOT}${fightClock(fightSeconds(session))} in fights`;
}

/** What the plate's title says. */
export interface PlateTitleFacts {
  readonly kind: "brand" | "running" | "ended";
  readonly fight: FightView | null;
  readonly name: string;
  readonly time: string | null;
  readonly tip: string;
}

export function plateTitleFacts(state: MeterState | null, now: number): PlateTitleFacts {
  const fight = thisFight(state);
  if (!fight) {
    const tip = `Corvanta${DOT}no fight yet`;
    return { kind: "brand", fight, name: "Corvanta", time: null, tip };
  }
  const time = fightClock(fight.seconds);
  const tip = fightTitle(fight) + DOT + time;
  const title = { fight, name: fightName(fight), time };
  return fightRunning(fight)
    ? { ...title, kind: "running", tip }
    : { ...title, kind: "ended", tip: tip + DOT + endedWords(fight, now) };
}

function endedWords({ endedAt }: FightView, now: number): string {
  return ["ended", agoText(endedAt, now)].filter(Boolean).join(" ");
}
