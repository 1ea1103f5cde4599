import { useCallback } from "react";
import { useNavigate } from "react-router";
import type { SearchRow } from "../../../../shared/lookup/types";
import type { Favourite } from "../../../../shared/meter/settings";
import type { PlayerRow } from "../../../../shared/meter/types";
import { useMatchedPlayers, usePlayerMatch } from "../../../meter/matches/use-player-match";
import type { TabMetric } from "../../../meter/metrics";
import type { NamesMode } from "../../../meter/names";
import { isYou } from "../../../meter/own-facts";
import { PlayerTableHead } from "./PlayerTableHead";
import { PlayerTableRow } from "./PlayerTableRow";
import { type PlayerKey, playerKey, rowKeys } from "./player-key";
import "./PlayerTable.css";

export interface PlayerTableProps {
  /** The players listed, in their order. */
  readonly rows: readonly PlayerRow[];
  readonly metric: TabMetric;
  /** One fight is shown, not everything since the last reset. */
  readonly isFightView: boolean;
  readonly seconds: number;
  /** Everybody's healing, listed or not. */
  readonly allHealing: number;
  /** The value that fills a bar: the best player's, listed or not. */
  readonly top: number;
  readonly names: NamesMode;
  readonly favourites: readonly Favourite[];
  /** The players whose skills are shown. */
  readonly open: ReadonlySet<PlayerKey>;
  readonly onToggle: (player: PlayerKey) => void;
  /** `starPressed` makes the change of the settings. */
  readonly onStar: (name: string) => void;
}

/** The players of a fight or a session. It fills its place and scrolls by itself. */
export function PlayerTable({
  rows,
  metric,
  isFightView,
  seconds,
  allHealing,
  top,
  names,
  favourites,
  open,
  onToggle,
  onStar,
}: PlayerTableProps) {
  const navigate = useNavigate();
  const matchOf = usePlayerMatch();
  useMatchedPlayers(rows, rows.find(isYou)?.name ?? null);
  // The same function for as long as it can be: a row redraws only when it has changed.
  const lookUp = useCallback(
    (pick: SearchRow) => void navigate("/lookup", { state: { pick } }),
    [navigate],
  );

  const keys = rowKeys(rows);

  return (
    <div className="mt-player-table">
      <div className="mt-player-table-scroll">
        <PlayerTableHead metric={metric} isFightView={isFightView} />
        <ol aria-label="Players">
          {rows.map((row, i) => (
            <PlayerTableRow
              key={keys[i]}
              row={row}
              match={matchOf(row.name)}
              metric={metric}
              seconds={seconds}
              allHealing={allHealing}
              top={top}
              names={names}
              isFavourite={favourites.some(({ name }) => name === row.name)}
              isOpen={open.has(playerKey(row))}
              onToggle={onToggle}
              onStar={onStar}
              onLookUp={lookUp}
            />
          ))}
        </ol>
      </div>
    </div>
  );
}
