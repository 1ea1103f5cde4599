import { memo } from "react";
import { classColourVar } from "../../../../shared/catalog/classes";
import type { SearchRow } from "../../../../shared/lookup/types";
import type { PlayerRow } from "../../../../shared/meter/types";
import { HoverCard } from "../../../controls/HoverCard";
import { IconButton } from "../../../controls/IconButton";
import { type TabMetric, tabNumbers } from "../../../meter/metrics";
import { type NamesMode, shownName } from "../../../meter/names";
import { formatInt, formatRate, NO_NUMBER, percentOf } from "../../../meter/numbers";
import { isYou } from "../../../meter/own-facts";
import { type PlayerMatch, rowClassName } from "../../../meter/row-stats";
import { SkillTable } from "../skills/SkillTable";
import { PlayerCard } from "./PlayerCard";
import { PlayerFavouriteStar } from "./PlayerFavouriteStar";
import { PlayerWho } from "./PlayerWho";
import { type PlayerKey, playerKey } from "./player-key";

interface PlayerTableRowProps {
  readonly row: PlayerRow;
  readonly match: PlayerMatch;
  readonly metric: TabMetric;
  readonly seconds: number;
  readonly allHealing: number;
  readonly top: number;
  readonly names: NamesMode;
  readonly isFavourite: boolean;
  readonly isOpen: boolean;
  readonly onToggle: (player: PlayerKey) => void;
  readonly onStar: (name: string) => void;
  readonly onLookUp: (found: SearchRow) => void;
}

export const PlayerTableRow = memo(function PlayerTableRow({
  row,
  match,
  metric,
  seconds,
  allHealing,
  top,
  names,
  isFavourite,
  isOpen,
  onToggle,
  onStar,
  onLookUp,
}: PlayerTableRowProps) {
  const name = shownName(row, names);
  const cls = rowClassName(row.classId, match);
  const colour = classColourVar(cls);
  const numbers = tabNumbers(row, metric, seconds, allHealing);
  const fill = top > 0 ? Math.min(1, numbers.value / top) : 0;
  return (
    <li
      className="mt-player"
      data-you={isYou(row) || undefined}
      data-open={isOpen || undefined}
      data-away={row.outOfRange || undefined}
    >
      <HoverCard
        className="mt-player-cells"
        card={() => <PlayerCard row={row} match={match} cls={cls} name={name} />}
      >
        <PlayerFavouriteStar row={row} shown={name} isFavourite={isFavourite} onStar={onStar} />
        <PlayerWho row={row} match={match} cls={cls} names={names} onLookUp={onLookUp} />
        <span
          className="mt-share mt-col-share"
          style={{ "--tone": colour ? `var(${colour})` : undefined }}
        >
          <span className="progress" style={{ "--fill": `${(fill * 100).toFixed(1)}%` }} />
          <span className="mt-share-words">{percentOf(numbers.share, 1)}</span>
        </span>
        <span className="mt-num mt-col-total">{formatInt(numbers.value)}</span>
        <span className="mt-num mt-col-dps">{formatRate(numbers.rate)}</span>
        <span className="mt-num mt-col-now">
          {numbers.now === null ? NO_NUMBER : formatRate(numbers.now)}
        </span>
        <span className="mt-num mt-col-crit">{numbers.crit}</span>
        <span className="mt-num mt-col-taken">{formatRate(row.taken)}</span>
        <IconButton
          icon="chevron"
          className="mt-col-open"
          label={`Skills of ${name}`}
          aria-expanded={isOpen}
          onClick={() => onToggle(playerKey(row))}
        />
      </HoverCard>
      {isOpen && <SkillTable player={row} owner={name} />}
    </li>
  );
});
