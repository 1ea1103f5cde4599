import type { PlayerRow } from "../../../../../shared/meter/types";
import { Portrait } from "../../../../character/Portrait";
import { CardHead } from "../../../../controls/CardHead";
import { isYou } from "../../../../meter/own-facts";
import { type PlayerMatch, rowStats } from "../../../../meter/row-stats";
import { StatLineList } from "../../../../meter/StatLineList";
import { playerStatLines } from "../../../../meter/stat-lines";
import { ClassBadge } from "./ClassBadge";

interface OverlayPlayerCardProps {
  readonly player: PlayerRow;
  /** The name as it may be shown. */
  readonly name: string;
  readonly cls: string | null;
  readonly match: PlayerMatch;
}

/** The hover card of a player's row. */
export function OverlayPlayerCard({ player, name, cls, match }: OverlayPlayerCardProps) {
  const portrait = match?.row.portrait;
  return (
    <>
      <CardHead
        pic={
          portrait && player.name ? (
            <Portrait src={portrait} name={name} size={48} cls={cls} />
          ) : (
            <ClassBadge cls={cls} size={40} />
          )
        }
        name={
          <>
            {name} {isYou(player) && <span className="tag">You</span>}
          </>
        }
      />
      <StatLineList lines={playerStatLines(rowStats(player, match), cls)} />
    </>
  );
}
