import type { SearchRow } from "../../../../shared/lookup/types";
import type { PlayerRow } from "../../../../shared/meter/types";
import { clockText } from "../../../../shared/words/spans";
import { classPicture } from "../../../controls/class-pictures";
import { isMasked, type NamesMode, shownName } from "../../../meter/names";
import { formatInt } from "../../../meter/numbers";
import { itemLevelTitle, type PlayerMatch, rowStats } from "../../../meter/row-stats";

interface PlayerWhoProps {
  readonly row: PlayerRow;
  readonly match: PlayerMatch;
  readonly cls: string | null;
  readonly names: NamesMode;
  readonly onLookUp: (found: SearchRow) => void;
}

/** The name cell: who the player is and how he fares. */
export function PlayerWho({ row, match, cls, names, onLookUp }: PlayerWhoProps) {
  const emblem = classPicture(cls);
  const stats = rowStats(row, match);
  const name = shownName(row, names);
  return (
    <span className="mt-player-who mt-col-name">
      {emblem ? <img className="emblem" src={emblem} alt={cls ?? ""} draggable={false} /> : <i />}
      <span className="mt-player-line">
        {match && !isMasked(row, names) ? (
          <button
            type="button"
            className="mt-player-name"
            title="Open in Character Look Up"
            onClick={() => onLookUp(match.row)}
          >
            {name}
          </button>
        ) : (
          <span className="mt-player-name" data-unknown={!row.name || undefined} title={name}>
            {name}
          </span>
        )}
        {stats.itemLevel !== null && (
          <span className="mt-item-level" title={itemLevelTitle(stats)}>
            {formatInt(stats.itemLevel)}
          </span>
        )}
      </span>
      {(cls || row.dead || row.outOfRange) && (
        <span className="mt-player-about">
          {cls && <span className="mt-player-class">{cls}</span>}
          {row.dead && <span className="tag mt-player-dead">dead</span>}
          {row.outOfRange && <span>out of range since {clockText(row.lastSeen)}</span>}
        </span>
      )}
    </span>
  );
}
