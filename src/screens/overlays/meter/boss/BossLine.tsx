import type { FightView } from "../../../../../shared/meter/types";
import { clockText } from "../../../../../shared/words/spans";
import { DOT, fightName } from "../../../../meter/fight-words";
import { compactNumber, formatInt } from "../../../../meter/numbers";
import { berserkSeconds, hpAtBerserk, killSeconds } from "./estimates";
import "./BossLine.css";

const SOON_SECONDS = 30;

interface BossLineProps {
  /** The running fight. */
  readonly fight: FightView | null;
}

/** The boss's HP, how long he still lives and when he goes berserk. */
export function BossLine({ fight }: BossLineProps) {
  const { hp, max } = fight?.targetHp ?? { hp: 0, max: 0 };
  if (!fight?.target?.boss || max <= 0) return null;

  const left = Math.min(1, Math.max(0, hp / max));
  // A living boss never reads 0 %.
  const percent = hp > 0 ? Math.max(1, Math.round(left * 100)) : 0;
  const kill = killSeconds(fight);
  const berserk = berserkSeconds(fight);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a <meter> can't hold the times.
    <div
      className="ov-boss"
      data-timed={berserk !== null || undefined}
      role="meter"
      aria-label={`${fightName(fight)} HP`}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      aria-valuetext={`${percent}%`}
      title={bossTip(fight, hp, max)}
    >
      <span className="progress" style={{ "--fill": `${(left * 100).toFixed(1)}%` }} />
      <span className="ov-boss-time">
        {kill !== null && (
          <>
            Kill in <b>{clockText(kill)}</b>
          </>
        )}
      </span>
      {berserk !== null && <Berserk seconds={berserk} />}
      <b className="ov-boss-percent">{percent}%</b>
    </div>
  );
}

function Berserk({ seconds }: { seconds: number }) {
  if (seconds <= 0) return <b className="ov-boss-time ov-boss-berserk">Berserk</b>;
  return (
    <span className="ov-boss-time" data-soon={seconds <= SOON_SECONDS || undefined}>
      Berserk in <b>{clockText(seconds)}</b>
    </span>
  );
}

function bossTip(fight: FightView, hp: number, max: number): string {
  const kill = killSeconds(fight);
  const berserk = berserkSeconds(fight);
  const left = hpAtBerserk(fight);
  return [
    `${fightName(fight)}: ${formatInt(hp)} of ${formatInt(max)} HP`,
    kill !== null && `dead in about ${clockText(kill)} at this pace`,
    berserk !== null && (berserk > 0 ? `berserk in ${clockText(berserk)}` : "berserk"),
    left !== null && `about ${compactNumber(left)} HP left at berserk`,
  ]
    .filter(Boolean)
    .join(DOT);
}
