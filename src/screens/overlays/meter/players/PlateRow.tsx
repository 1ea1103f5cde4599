import { classColour } from "../../../../../shared/catalog/classes";
import { HoverCard } from "../../../../controls/HoverCard";
import { rowName } from "../../../../meter/names";
import { formatInt } from "../../../../meter/numbers";
import { isYou } from "../../../../meter/own-facts";
import {
  itemLevelTitle,
  type PlayerMatch,
  rowClassName,
  rowStats,
} from "../../../../meter/row-stats";
import type { PlateRowPick } from "../plate-rows";
import { ClassBadge } from "./ClassBadge";
import { OverlayPlayerCard } from "./OverlayPlayerCard";
import "../../../../meter/read-word.css";
import "./PlateRow.css";

interface PlateRowProps {
  readonly pick: PlateRowPick;
  readonly match: PlayerMatch;
}

export function PlateRow({ pick, match }: PlateRowProps) {
  const { player, numbers, rank, bar, extra } = pick;
  const cls = rowClassName(player.classId, match);
  const stats = rowStats(player, match);
  const name = rowName(player);
  return (
    <li
      className="ov-row"
      data-hover-row
      data-you={isYou(player) || undefined}
      data-dead={player.dead || undefined}
      data-extra={extra || undefined}
      style={{
        "--tone": `var(${classColour(cls).colour})`,
        "--fill": `${(bar * 100).toFixed(1)}%`,
      }}
    >
      <span className="ov-place">{rank}</span>
      <HoverCard
        className="ov-who"
        placement="beside"
        tabIndex={0}
        data-stop
        card={() => <OverlayPlayerCard player={player} name={name} cls={cls} match={match} />}
      >
        <ClassBadge cls={cls} size={17} />
        <b className="cut">{name}</b>
        {player.dead && <span className="sr-only">, dead</span>}
        {isYou(player) && <span className="ov-me">ME</span>}
      </HoverCard>
      {stats.itemLevel !== null && (
        <span className="ov-item-level" title={itemLevelTitle(stats)} data-read="Item level">
          {formatInt(stats.itemLevel)}
        </span>
      )}
      <b className="ov-big" data-read={numbers.big.word}>
        {numbers.big.number}
      </b>
      {numbers.muted.map(({ word, number }) => (
        <span key={word ?? ""} className="ov-small" data-read={word}>
          {number}
        </span>
      ))}
    </li>
  );
}
