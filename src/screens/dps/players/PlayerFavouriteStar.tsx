import { memo } from "react";
import { firstPress } from "../../../controls/first-press";
import { TimerIcon } from "../../../controls/Icon";

interface PlayerFavouriteStarProps {
  readonly player: string | null;
  /** The name as it may be shown. */
  readonly shown: string;
  readonly isFavourite: boolean;
  readonly onStar: (name: string) => void;
}

/** Favourites keep the player's own name, also while names are hidden. */
export const PlayerFavouriteStar = memo(function PlayerFavouriteStar({
  player,
  shown,
  isFavourite,
  onStar,
}: PlayerFavouriteStarProps) {
  if (!player) {
    return (
      <span className="mt-star" title="No name yet">
        <TimerIcon name="star" label="No name yet" />
      </span>
    );
  }
  return (
    <button
      type="button"
      className="mt-star"
      aria-pressed={isFavourite}
      aria-label={`Favourite ${shown}`}
      title={isFavourite ? "In favourites" : "Add to favourites"}
      onClick={firstPress(() => onStar(player))}
    >
      <TimerIcon name={isFavourite ? "starOn" : "star"} />
    </button>
  );
});
