import { memo } from "react";
import { classColourVar } from "../../../../shared/catalog/classes";
import type { SearchRow } from "../../../../shared/lookup/types";
import { HoverCard } from "../../../controls/HoverCard";
import { IconButton } from "../../../controls/IconButton";
import { oneStop } from "../../../controls/one-stop";
import { isYou } from "../../../meter/own-facts";
import { itemLevelTitle, type PlayerMatch, rowClassName, rowStats } from "../../../meter/row-stats";
import { Later } from "../../../moments/Later";
import type { ListedPlayer } from "../player-list";
import { SkillTable } from "../skills/SkillTable";
import { PlayerCard } from "./PlayerCard";
import { PlayerFavouriteStar } from "./PlayerFavouriteStar";
import { PlayerWho } from "./PlayerWho";
import type { PlayerColumn } from "./player-columns";
import { type PlayerKey, playerKey } from "./player-key";
import "../../../meter/read-word.css";

interface PlayerTableRowProps extends ListedPlayer {
  readonly columns: readonly PlayerColumn[];
  readonly match: PlayerMatch;
  readonly isOpen: boolean;
  readonly onToggle: (player: PlayerKey) => void;
  readonly onStar: (name: string) => void;
  readonly onLookUp: (found: SearchRow) => void;
}

export const PlayerTableRow = memo(function PlayerTableRow(row: PlayerTableRowProps) {
  const { player, name, match, isOpen, onToggle } = row;
  const cls = rowClassName(player.classId, match);
  const colour = classColourVar(cls);
  const stats = rowStats(player, match);
  return (
    <li
      ref={withOneStop}
      className="mt-player"
      data-you={isYou(player) || undefined}
      data-open={isOpen || undefined}
      data-away={row.unseen !== null || undefined}
    >
      <HoverCard
        className="mt-player-cells"
        data-one-stop
        card={() => (
          <PlayerCard row={player} match={match} cls={cls} name={name} unseen={row.unseen} />
        )}
      >
        <PlayerFavouriteStar
          player={player.name}
          shown={name}
          isFavourite={row.isFavourite}
          onStar={row.onStar}
        />
        <PlayerWho
          name={name}
          isUnknown={!player.name}
          cls={cls}
          itemLevel={stats.itemLevel}
          itemLevelTitle={itemLevelTitle(stats)}
          isDead={player.dead}
          unseen={row.unseen}
          found={row.isMasked ? undefined : match?.row}
          onLookUp={row.onLookUp}
        />
        <span
          className="mt-share mt-col-share"
          style={{ "--tone": colour ? `var(${colour})` : undefined }}
        >
          <span className="progress" style={{ "--fill": `${(row.bar * 100).toFixed(1)}%` }} />
          <span className="mt-share-words" data-read="Share">
            {row.share}
          </span>
        </span>
        {row.columns.map(({ key, word }) => (
          <span key={key} className="mt-num" data-read={word}>
            {row[key]}
          </span>
        ))}
        <IconButton
          icon="chevron"
          className="mt-col-open"
          label={`Skills of ${name}`}
          aria-expanded={isOpen}
          onClick={() => onToggle(playerKey(player))}
        />
      </HoverCard>
      {isOpen && (
        <Later>
          <SkillTable player={player} owner={name} />
        </Later>
      )}
    </li>
  );
});

/** For the row's own controls: the skills below them have their stops. */
function withOneStop(row: HTMLElement | null) {
  return oneStop(row?.querySelector("[data-one-stop]") ?? null);
}
