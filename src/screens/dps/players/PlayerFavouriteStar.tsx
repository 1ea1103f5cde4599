import type { PlayerRow } from "../../../../shared/meter/types";
import { TimerIcon } from "../../../controls/Icon";

interface PlayerFavouriteStarProps {
  readonly row: Pick<PlayerRow, "name">;
  /** The name as it may be shown. */
  readonly shown: string;
  readonly isFavourite: boolean;
  readonly onStar: (name: string) => void;
}

/** Favourites keep the player's own name, also while names are hidden. */
export function PlayerFavouriteStar({
  row: { name },
  shown,
  isFavourite,
  onStar,
}: PlayerFavouriteStarProps) {
  if (!name) {
    return (
      <span className="mt-star mt-col-star" title="No name yet">
        <TimerIcon name="star" label="No name yet" />
      </span>
    );
  }
  return (
    <button
      type="button"
      className="mt-star mt-col-star"
      aria-pressed={isFavourite}
      aria-label={`Favourite ${shown}`}
      title={isFavourite ? "In favourites" : "Add to favourites"}
      onClick={() => onStar(name)}
    >
      <TimerIcon name={isFavourite ? "starOn" : "star"} />
    </button>
  );
}
