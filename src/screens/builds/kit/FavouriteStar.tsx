import type { BuildView } from "../../../../shared/builds/build-view";
import { firstPress } from "../../../controls/first-press";
import { TimerIcon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { changeBuilds, useBuildSettings } from "../builds-store";

interface FavouriteStarProps {
  readonly build: Pick<BuildView, "id" | "name">;
  /** With words beside the star. */
  readonly isBig?: boolean;
}

export function FavouriteStar({ build: { id, name }, isBig = false }: FavouriteStarProps) {
  const isOn = useBuildSettings().value.favourites.includes(id);
  const star = <TimerIcon name={isOn ? "starSolid" : "star"} />;
  const button = {
    "aria-pressed": isOn,
    title: isOn ? "In your favourites: click to remove" : "Add to favourites",
    // Among the favourites the card goes, and the next one's star lies under the pointer.
    onClick: firstPress(() => void changeBuilds({ favourites: { [id]: !isOn } })),
  };
  const label = isOn ? `Remove ${name} from favourites` : `Add ${name} to favourites`;
  if (!isBig) return <IconButton icon={star} label={label} {...button} />;
  return (
    <button type="button" className="btn" aria-label={label} {...button}>
      {star}
      {isOn ? "Favourite" : "Add to favourites"}
    </button>
  );
}
