/*
 * Lists the starred players, with a choice above of whom the meter shows and an editor for the
 * groups below. Each name is masked before it goes to its item, so the items need not know the
 * mode. The choice is handed up through onShow, while favourites and groups are changed in the
 * settings.
 */
import { memo } from "react";
import type { MeterSettings } from "../../../shared/meter/settings";
import { ListBox, type ListBoxGroup } from "../../controls/ListBox";
import { type FavouriteShow, groupChoices } from "../../meter/favourites";
import { maskName, type NamesMode } from "../../meter/names";
import type { ChangeSettings } from "../../records/use-settings";
import { FavouriteItem } from "./FavouriteItem";
import { GroupsEditor } from "./GroupsEditor";
import { SideCard } from "./SideCard";
import "./FavouritesCard.css";

interface FavouritesCardProps {
  readonly favourites: MeterSettings["favourites"];
  readonly groups: MeterSettings["groups"];
  readonly change: ChangeSettings<MeterSettings>;
  /**
   * Expected to be in force already: MeterPage checks it against the groups there are before
   * passing it on.
   */
  readonly show: FavouriteShow;
  readonly onShow: (show: FavouriteShow) => void;
  readonly names: NamesMode;
  /**
   * Your own name is shown in full whatever the mode. While this is null no favourite matches it,
   * and each goes through maskName.
   */
  readonly yourName: string | null;
}

/**
 * memo spares this card the meter's updates as long as its own props stay the same, so pass
 * handlers that keep their identity.
 */
export const FavouritesCard = memo(function FavouritesCard({
  favourites,
  groups,
  change,
  show,
  onShow,
  names,
  yourName,
}: FavouritesCardProps) {
  return (
    <SideCard title="Favourites" count={favourites.length}>
      <div className="mt-control-row">
        Show
        <ListBox
          label="Show"
          value={show}
          groups={[...SHOW_CHOICES, ...groupChoices(groups)]}
          onChange={onShow}
        />
      </div>
      {favourites.length === 0 ? (
        <p className="mt-side-note">Star a player to keep them here.</p>
      ) : (
        <ul className="mt-favourites">
          {favourites.map(favourite => (
            <FavouriteItem
              key={favourite.name}
              favourite={favourite}
              shown={favourite.name === yourName ? yourName : maskName(favourite.name, names)}
              groups={groups}
              change={change}
            />
          ))}
        </ul>
      )}
      <GroupsEditor groups={groups} change={change} />
    </SideCard>
  );
});

/**
 * These two stand first in the list at all times; the choices made from the groups follow them.
 */
const SHOW_CHOICES: readonly ListBoxGroup<FavouriteShow>[] = [
  {
    choices: [
      { value: "everyone", label: "Everyone" },
      { value: "favourites", label: "Favourites" },
    ],
  },
];
