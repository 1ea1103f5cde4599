import type { Favourite, MeterSettings } from "../../shared/meter/settings";
import type { PlayerRow } from "../../shared/meter/types";
import type { ListBoxGroup } from "../controls/ListBox";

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

/** A group's filter rests while there is no group of that name. */
export function showInForce(chosen: string, groups: readonly string[]): FavouriteShow {
  if (chosen === "favourites") return chosen;
  const group = groupOfShow(chosen);
  return group !== null && groups.includes(group) ? groupShow(group) : "everyone";
}

/** What the lists of filters end with, once there are groups. */
export function groupChoices(groups: readonly string[]): ListBoxGroup<`group:${string}`>[] {
  const choices = groups.map(group => ({ value: groupShow(group), label: group }));
  return choices.length > 0 ? [{ label: "Groups", choices }] : [];
}

function groupShow(group: string): `group:${string}` {
  return `group:${group}`;
}

function groupOfShow(show: string): string | null {
  return show.startsWith("group:") ? show.slice("group:".length) : null;
}

/**
 * The change that a press on a player's star asks for. Build it from the record the
 * meter answered last: one built from older settings takes a change back.
 */
export function starPressed(settings: Favourites, name: string): Favourites {
  const { favourites } = settings;
  if (favourites.some(favourite => favourite.name === name)) {
    return withoutFavourite(settings, name);
  }
  // A group that was deleted since is left out where the settings are kept.
  return { favourites: [...favourites, { name, groups: groupsBefore.get(name) ?? [] }] };
}

type Favourites = Pick<MeterSettings, "favourites">;

/** What a player was in when his star was taken: it may have been by mistake. */
const groupsBefore = new Map<string, readonly string[]>();

export function withoutFavourite({ favourites }: Favourites, name: string): Favourites {
  const favourite = favourites.find(favourite => favourite.name === name);
  if (favourite) groupsBefore.set(name, favourite.groups);
  return { favourites: favourites.filter(other => other !== favourite) };
}

/** Puts a removed player back in his place. */
export function withFavouriteAsBefore(
  { favourites }: Favourites,
  before: Favourites,
  name: string,
): Favourites {
  const place = before.favourites.findIndex(favourite => favourite.name === name);
  const others = favourites.filter(favourite => favourite.name !== name);
  return { favourites: others.toSpliced(place, 0, ...before.favourites.slice(place, place + 1)) };
}

type Groups = Pick<MeterSettings, "groups" | "favourites">;

/** Puts a deleted group back in its place, with those of its members who are still favourites. */
export function withGroupAsBefore(
  { groups, favourites }: Groups,
  before: Groups,
  group: string,
): Groups {
  const members = before.favourites.filter(favourite => favourite.groups.includes(group));
  const wasIn = new Set(members.map(({ name }) => name));
  return {
    groups: groups.filter(it => it !== group).toSpliced(before.groups.indexOf(group), 0, group),
    favourites: favourites.map(({ name, groups }) => ({
      name,
      groups: wasIn.has(name) ? [...new Set([...groups, group])] : groups,
    })),
  };
}
