import { memo } from "react";
import type { SearchRow } from "../../../../shared/lookup/types";
import { classPicture } from "../../../controls/class-pictures";
import { formatInt } from "../../../meter/numbers";

interface PlayerWhoProps {
  /** The name as it may be shown. */
  readonly name: string;
  readonly isUnknown: boolean;
  readonly cls: string | null;
  readonly itemLevel: number | null;
  readonly itemLevelTitle: string;
  readonly isDead: boolean;
  /** For how long, in words; null for someone near. */
  readonly unseen: string | null;
  /** On the official site. Left out while the name is hidden: the character's page would tell it. */
  readonly found?: SearchRow;
  readonly onLookUp: (found: SearchRow) => void;
}

/** The name cell: who the player is and how he fares. It changes seldom, unlike the numbers beside it. */
export const PlayerWho = memo(function PlayerWho({
  name,
  isUnknown,
  cls,
  itemLevel,
  itemLevelTitle,
  isDead,
  unseen,
  found,
  onLookUp,
}: PlayerWhoProps) {
  const emblem = classPicture(cls);
  return (
    <span className="mt-player-who mt-col-name">
      {emblem ? <img className="emblem" src={emblem} alt={cls ?? ""} draggable={false} /> : <i />}
      <span className="mt-player-line">
        {found ? (
          <button
            type="button"
            className="mt-player-name cut"
            title="Open in Character Look Up"
            onClick={() => onLookUp(found)}
          >
            {name}
          </button>
        ) : (
          <span className="mt-player-name cut" data-unknown={isUnknown || undefined} title={name}>
            {name}
          </span>
        )}
        {itemLevel !== null && (
          <span className="mt-item-level" title={itemLevelTitle} data-read="Item level">
            {formatInt(itemLevel)}
          </span>
        )}
      </span>
      {(cls || isDead || unseen) && (
        <span className="mt-player-about">
          {cls && <span className="mt-player-class">{cls}</span>}
          {isDead && <span className="tag mt-player-dead">dead</span>}
          {unseen && <span className="mt-player-unseen">not seen for {unseen}</span>}
        </span>
      )}
    </span>
  );
});
