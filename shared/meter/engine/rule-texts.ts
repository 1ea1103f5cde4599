import { numberText } from "../../words/numbers";
import { type EndRules, GRACE_SECONDS } from "./end-rules";

/** How the session and a fight are counted, in words for the player. */
export interface RuleTexts {
  readonly session: string;
  readonly fight: string;
}

export function ruleTexts(rules: EndRules, bossHp: number): RuleTexts {
  const idle = `${rules.bossIdle} s`;
  const whatIsBoss =
    "A boss: the name table says so, it came with a kill timer, " +
    `or it has ${numberText(bossHp)} HP or more`;
  const { sessionEnds, until, boss } =
    rules.fightEnd === "dead"
      ? whenDead(rules, idle, whatIsBoss)
      : whenQuiet(rules, idle, whatIsBoss);
  return {
    session: `Since the last reset, every fight added up; DPS = damage ÷ time of the fights a player was in (a fight ends ${sessionEnds}).`,
    fight: `Fight: from your first hit (or where you marked the start) ${until}. ${boss} DPS = damage ÷ fight time, which stops at the last damage; a dead player's clock keeps running.`,
  };
}

interface Words {
  readonly sessionEnds: string;
  readonly until: string;
  readonly boss: string;
}

function whenDead({ idleCut }: EndRules, idle: string, whatIsBoss: string): Words {
  const boss = `Hitting a boss begins its own fight, which ends when ${bossEnd(idle)}. ${whatIsBoss}.`;
  const gone = `until every enemy in it is dead or gone for ${GRACE_SECONDS} s`;
  if (idleCut === 0) {
    return {
      sessionEnds: `when its enemies are dead; ${bossEnds(idle)}`,
      until: `${gone}, one at least dead`,
      boss,
    };
  }
  return {
    sessionEnds: `when its enemies are dead or ${idleCut} s after your last damage, ${idle} in a boss fight`,
    until: `${gone}, or ${idleCut} s pass without your damage`,
    boss,
  };
}

function whenQuiet({ idleCut }: EndRules, idle: string, whatIsBoss: string): Words {
  const boss = `A boss fight ends when ${bossEnd(idle)}. ${whatIsBoss}; a training dummy (a scarecrow or a punching bag) never is one.`;
  if (idleCut === 0) {
    return {
      sessionEnds: `when you hit a boss or Reset; ${bossEnds(idle)}`,
      until: "until you hit a boss, which begins its own fight, or Reset",
      boss,
    };
  }
  return {
    sessionEnds: `${idleCut} s after your last damage or when you hit a boss; ${bossEnds(idle)}`,
    until: `until ${idleCut} s pass without your damage, or you hit a boss, which begins its own fight`,
    boss,
  };
}

function bossEnd(idle: string): string {
  return `the boss dies or is back at full HP, you leave it for another enemy, or ${idle} pass without damage`;
}

function bossEnds(idle: string): string {
  return `a boss fight when the boss dies or ${idle} after your last damage`;
}
