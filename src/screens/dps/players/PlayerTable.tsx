import { useCallback, useMemo } from "react";
import { useNavigate } from "react-router";
import type { SearchRow } from "../../../../shared/lookup/types";
import type { Identity } from "../../../../shared/meter/types";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { useMatchedPlayers, usePlayerMatch } from "../../../meter/matches/use-player-match";
import type { TabMetric } from "../../../meter/metrics";
import type { ListedPlayer } from "../player-list";
import { PlayerTableHead } from "./PlayerTableHead";
import { PlayerTableRow } from "./PlayerTableRow";
import { playerColumns } from "./player-columns";
import { type PlayerKey, playerKey, rowKeys } from "./player-key";
import "./PlayerTable.css";

export interface PlayerTableProps {
  /** In their order. */
  readonly rows: readonly ListedPlayer[];
  /** Your character, listed or not. */
  readonly you: Identity;
  readonly metric: TabMetric;
  /** One fight is shown, not everything since the last reset. */
  readonly isFightView: boolean;
  /** The players whose skills are shown. */
  readonly open: ReadonlySet<PlayerKey>;
  readonly onToggle: (player: PlayerKey) => void;
  /** `starPressed` makes the change of the settings. */
  readonly onStar: (name: string) => void;
}

/** The players of a fight or a session. It fills its place and scrolls by itself. */
export function PlayerTable({
  rows,
  you,
  metric,
  isFightView,
  open,
  onToggle,
  onStar,
}: PlayerTableProps) {
  const navigate = useNavigate();
  const matchOf = usePlayerMatch();
  const players = rows.map(({ player }) => player);
  useMatchedPlayers(players, you);
  // The same function for as long as it can be: a row redraws only when it has changed.
  const lookUp = useCallback(
    (pick: SearchRow) => void navigate("/lookup", { state: { pick } }),
    [navigate],
  );
  const columns = useMemo(() => playerColumns(metric, isFightView), [metric, isFightView]);
  const keys = rowKeys(players);

  return (
    <div
      className="mt-player-table"
      style={{
        "--columns": columns.map(({ width }) => width).join(" "),
        "--columns-narrow": columns.map(({ narrow }) => narrow).join(" "),
      }}
    >
      <div ref={useKeptScroll("meter")} className="mt-player-table-scroll">
        <PlayerTableHead columns={columns} />
        <ol aria-label="Players">
          {rows.map((row, i) => (
            <PlayerTableRow
              key={keys[i]}
              {...row}
              columns={columns}
              match={matchOf(row.player)}
              isOpen={open.has(playerKey(row.player))}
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
