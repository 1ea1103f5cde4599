import type { Favourite, MeterSettings } from "../../shared/meter/settings";
import type { PlayerRow } from "../../shared/meter/types";

/** A filter by favourites: all of them, or those of a group. */
export type FavouriteShow = "everyone" | "favourites" | `group:${string}`;

export function passesShow(
  { name }: Pick<PlayerRow, "name">,
  show: FavouriteShow,
  favourites: readonly Favourite[],
): boolean {
  if (show === "everyone") return true;
  const favourite = favourites.find(favourite => favourite.name === name);
  const group = groupOfShow(show);
  return favourite !== undefined && (group === null || favourite.groups.includes(group));
}

export function groupShow(group: string): `group:${string}` {
  return `group:${group}`;
}

export function groupOfShow(show: string): string | null {
  return show.startsWith("group:") ? show.slice("group:".length) : null;
}

/**
 * The change that a press on a player's star asks for. Build it from the record the
 * meter answered last: one built from older settings takes a change back.
 */
export function starPressed(
  { favourites }: Pick<MeterSettings, "favourites">,
  name: string,
): Pick<MeterSettings, "favourites"> {
  const others = favourites.filter(favourite => favourite.name !== name);
  const isFavourite = others.length < favourites.length;
  return { favourites: isFavourite ? others : [...others, { name, groups: [] }] };
}
