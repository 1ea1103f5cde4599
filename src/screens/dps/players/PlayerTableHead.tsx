import { HoverCard } from "../../../controls/HoverCard";
import type { TabMetric } from "../../../meter/metrics";
import { HeadTipCard } from "../HeadTipCard";

interface PlayerTableHeadProps {
  readonly metric: TabMetric;
  readonly isFightView: boolean;
}

export function PlayerTableHead({ metric, isFightView }: PlayerTableHeadProps) {
  const isHealing = metric === "healing";
  const tips = columnTips(isHealing, isFightView);
  return (
    <div className="mt-player-cells mt-player-table-head">
      <span className="mt-col-name">Name</span>
      <span className="mt-col-share">Share</span>
      <NumberHead column="total" word={isHealing ? "Healing" : "Total"} tip={tips.total} />
      <NumberHead column="dps" word={isHealing ? "HPS" : "DPS"} tip={tips.dps} />
      <NumberHead column="now" word="Now" tip={tips.now} />
      <NumberHead column="crit" word="Crit" tip={tips.crit} />
      <NumberHead column="taken" word="Taken" tip={tips.taken} />
    </div>
  );
}

type NumberColumn = "total" | "dps" | "now" | "crit" | "taken";

function columnTips(isHealing: boolean, isFightView: boolean): Record<NumberColumn, string> {
  const dealt = `Everything the player dealt ${isFightView ? "in this fight" : "since the last Reset"}, summons and ticks included`;
  const time = isFightView ? "the fight's length" : "time in fights";
  const damageOnly = isHealing ? ". Counted for damage only." : "";
  return {
    total: isHealing
      ? "What the player landed on allies and themselves: heals and shields as the stream shows them. Not yet checked against the game's own window."
      : dealt,
    dps: `${isHealing ? "Healing" : "Damage"} ÷ ${time}`,
    now: `Damage of the last ten seconds ÷ 10${damageOnly}`,
    crit: `Critical hits as a share of the player's hits${damageOnly}`,
    taken: "Damage the player received. Not yet checked against the game's own window.",
  };
}

interface NumberHeadProps {
  readonly column: NumberColumn;
  readonly word: string;
  readonly tip: string;
}

function NumberHead({ column, word, tip }: NumberHeadProps) {
  return (
    <HoverCard
      className={`mt-num mt-col-${column}`}
      card={() => <HeadTipCard word={word} tip={tip} />}
      tabIndex={0}
    >
      {word}
    </HoverCard>
  );
}
