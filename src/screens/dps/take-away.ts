import { MOST_GROUPS } from "../../../shared/meter/settings";
import {
  hasGroup,
  membersOf,
  withFavouriteAsBefore,
  withGroupAsBefore,
  withoutFavourite,
} from "../../meter/favourites";
import { leaveWayBack } from "../../moments/ways-back";
import { meterSettings } from "./meter-settings";
import { NAMES } from "./shown-names";

/** `shown` is the name as it may be shown. */
export function takeFavourite(name: string, shown: string): void {
  const before = meterSettings.now();
  void meterSettings.change(withoutFavourite(before, name));
  leaveWayBack({
    words: `${shown} is no favourite any more`,
    // Once names are shown another way, this one may have to be hidden.
    part: () => [meterSettings.now().favourites.find(it => it.name === name), NAMES.now()],
    undo: () => void meterSettings.change(withFavouriteAsBefore(meterSettings.now(), before, name)),
  });
}

export function takeGroup(group: string): void {
  const before = meterSettings.now();
  const members = membersOf(before, group);
  void meterSettings.change({ groups: before.groups.filter(it => it !== group) });
  leaveWayBack({
    words: `Group "${group}" deleted`,
    // Once there are as many groups as are kept, it would push out another one.
    part: () => {
      const { groups } = meterSettings.now();
      return hasGroup(groups, group) || groups.length >= MOST_GROUPS;
    },
    undo: () =>
      void meterSettings.change(withGroupAsBefore(meterSettings.now(), before, group, members)),
  });
}
