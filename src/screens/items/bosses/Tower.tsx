import { towerBossNames } from "../../../../shared/database/dungeons/boss-filters";
import type { AwakeningTier, AwakeningTower } from "../../../../shared/database/dungeons/bosses";
import { npcPictureSrc } from "../../../../shared/database/npcs/npc-pictures";
import { joined } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { CardStop } from "../kit/CardStop";
import { DbRow } from "../kit/DbRow";
import { ShortList } from "../kit/ShortList";
import { UnconfirmedBadge, UnconfirmedLine } from "../Unconfirmed";

interface TowerProps {
  readonly tower: AwakeningTower;
  /** Given the name that a tier's rows on NPCs are found by. */
  readonly onPick: (name: string) => void;
}

export function Tower({ tower, onPick }: TowerProps) {
  const bosses = joined(...towerBossNames(tower));
  return (
    <section className="card db-tower" aria-label={tower.tower}>
      <h2>{tower.tower}</h2>
      <p className="cut" title={bosses}>
        {bosses}
      </p>
      <ShortList
        rows={tower.tiers}
        rowKey={tier => tier.id}
        label={`${tower.tower}: tiers`}
        row={tier => (
          <Tier
            tower={tower.tower}
            tier={tier}
            onPick={() => onPick(tier.bosses[0]?.name ?? tower.tower)}
          />
        )}
      />
    </section>
  );
}

interface TierProps {
  readonly tower: string;
  readonly tier: AwakeningTier;
}

function Tier({ tower, tier, onPick }: TierProps & { readonly onPick: () => void }) {
  const { difficulty, bosses, unconfirmed } = tier;
  return (
    <DbRow className="db-tier" isDim={Boolean(unconfirmed)} onPick={onPick}>
      <CardStop
        className="db-tier-about"
        card={() => <AwakeningTierCard tower={tower} tier={tier} />}
      >
        <b>{difficulty}</b>
        <span className="db-tier-bosses">
          {bosses.map(({ id, name }) => (
            <span key={id}>
              <DbPicture
                src={npcPictureSrc(id, name)}
                size={22}
                round
                letter={name}
                className="db-boss"
              />
              <span className="cut">{name}</span>
            </span>
          ))}
        </span>
      </CardStop>
      {unconfirmed && <UnconfirmedBadge why={unconfirmed} short />}
    </DbRow>
  );
}

function AwakeningTierCard({ tower, tier }: TierProps) {
  const { id, difficulty, bosses, unconfirmed } = tier;
  const [first] = bosses;
  return (
    <>
      <CardHead
        pic={
          <DbPicture
            src={first ? npcPictureSrc(first.id, first.name) : null}
            size={44}
            round
            letter={first?.name ?? tower}
            className="db-boss"
          />
        }
        name={joined(tower, difficulty)}
        about={joined("Awakening tier", `id ${id}`)}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      <FactRows
        rows={bosses.map(({ name }, place) => [place === 0 ? "Boss" : `Boss ${place + 1}`, name])}
      />
      <CardHint>Click for its boss’s rows on NPCs</CardHint>
    </>
  );
}
