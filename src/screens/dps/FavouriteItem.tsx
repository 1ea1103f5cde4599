/*
 * Shows one favourite with a button to remove it and a chip for each group there is. A press on a
 * chip puts the player in that group or takes him out, by way of groupPressed. The settings are
 * changed under the real name, while the page is given only the name that may be shown.
 */
import type { Favourite, MeterSettings } from "../../../shared/meter/settings";
import { firstPress } from "../../controls/first-press";
import { TimerIcon } from "../../controls/Icon";
import { IconButton } from "../../controls/IconButton";
import { oneStop } from "../../controls/one-stop";
import type { ChangeSettings } from "../../records/use-settings";
import { takeFavourite } from "./take-away";

interface FavouriteItemProps {
  readonly favourite: Favourite;
  /** The name as it may be shown. */
  readonly shown: string;
  /** Every group there is. */
  readonly groups: readonly string[];
  readonly change: ChangeSettings<MeterSettings>;
}

export function FavouriteItem({ favourite, shown, groups, change }: FavouriteItemProps) {
  // The key into the settings. Keep it out of labels and titles, or a hidden name would be
  // readable there.
  const { name } = favourite;
  return (
    <li className="mt-favourite">
      <TimerIcon name="starOn" />
      <b className="cut" title={shown}>
        {shown}
      </b>
      <IconButton
        icon="close"
        label={`Remove ${shown} from favourites`}
        title="Remove"
        onClick={firstPress(() => takeFavourite(name, shown))}
      />
      {groups.length > 0 && (
        <fieldset ref={oneStop} className="mt-favourite-groups" aria-label={`Groups of ${shown}`}>
          {groups.map(group => {
            // Only groups in the `groups` list get a chip, whatever else the favourite holds.
            const isIn = favourite.groups.includes(group);
            return (
              <button
                key={group}
                type="button"
                className="chip"
                aria-pressed={isIn}
                title={`${isIn ? "Take out of" : "Put in"} ${group}`}
                onClick={firstPress(() => change(kept => groupPressed(kept, name, group)))}
              >
                <span className="cut">{group}</span>
              </button>
            );
          })}
        </fieldset>
      )}
    </li>
  );
}

/**
 * Works on the settings handed to it at the time of the change, not on those last rendered, so two
 * quick presses build on each other.
 */
function groupPressed({ favourites }: MeterSettings, name: string, group: string) {
  return {
    favourites: favourites.map(favourite => {
      if (favourite.name !== name) return favourite;
      // A shorter list means the player was in the group. With ["Raid", "Legion"], pressing "Raid"
      // leaves ["Legion"]; pressing it again gives ["Legion", "Raid"], as a group is added at the
      // end.
      const others = favourite.groups.filter(it => it !== group);
      const isIn = others.length < favourite.groups.length;
      return { name, groups: isIn ? others : [...others, group] };
    }),
  };
}
