import { bossPicture } from "../../../../shared/database/dungeons/boss-pictures";
import type { NightmareBoss } from "../../../../shared/database/dungeons/bosses";
import { joined } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { DbTile } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { UnconfirmedBadge, UnconfirmedLine } from "../Unconfirmed";
import "./nightmare.css";

interface NightmareTileProps {
  readonly boss: NightmareBoss;
  readonly onPick: () => void;
}

export function NightmareTile({ boss, onPick }: NightmareTileProps) {
  const { name, ids, zone, level, unconfirmed } = boss;
  return (
    <DbTile className="db-nightmare" isDim={Boolean(unconfirmed)} onPick={onPick}>
      <RowName
        card={() => <NightmareCard boss={boss} />}
        picture={<Portrait boss={boss} size={56} />}
        name={name}
        about={joined(zone, level !== null && `Boss level ${level}`) || "Nightmare boss"}
      >
        {unconfirmed && <UnconfirmedBadge why={unconfirmed} />}
      </RowName>
      <ol className="db-nightmare-levels" aria-label="Fought at Level 1 to 10">
        {ids.map((id, place) => (
          <li key={id} title={`Level ${place + 1} · id ${id}`}>
            {place + 1}
          </li>
        ))}
      </ol>
    </DbTile>
  );
}

function NightmareCard({ boss }: { readonly boss: NightmareBoss }) {
  const { name, ids, zone, level, unconfirmed } = boss;
  return (
    <>
      <CardHead
        pic={<Portrait boss={boss} size={48} />}
        name={name}
        about={joined("Nightmare boss", zone)}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      <FactRows
        rows={[
          ["Nightmare zone", zone ?? "Not in the data"],
          ["Boss level", level ?? "Not in the data"],
          ["Fought at", "Level 1 to 10"],
          ["Ids", ids.length > 0 && `${ids[0]} to ${ids.at(-1)}`],
        ]}
      />
      <CardHint>Click for its rows on NPCs</CardHint>
    </>
  );
}

function Portrait({ boss, size }: { readonly boss: NightmareBoss; readonly size: number }) {
  return (
    <DbPicture src={bossPicture(boss)} size={size} round letter={boss.name} className="db-boss" />
  );
}
