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

/** What a player without a star was in when it was taken: it may have been by mistake. */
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
  const groups = groupsBefore.get(name) ?? [];
  return { favourites: others.toSpliced(place, 0, { name, groups }) };
}

type Groups = Pick<MeterSettings, "groups" | "favourites">;

/** "legion" is "Legion". */
export const hasGroup = (groups: readonly string[], name: string) =>
  groups.some(group => group.toLowerCase() === name.toLowerCase());

/** Those without a star count too: it may come back before the group does, or after it. */
export function membersOf({ favourites }: Favourites, group: string): ReadonlySet<string> {
  const all = new Map(groupsBefore);
  for (const { name, groups } of favourites) all.set(name, groups);
  return new Set([...all.keys()].filter(name => all.get(name)?.includes(group)));
}

/** Puts a deleted group back in its place, with its members. */
export function withGroupAsBefore(
  { groups, favourites }: Groups,
  before: Groups,
  group: string,
  wasIn: ReadonlySet<string>,
): Groups {
  for (const name of wasIn) {
    groupsBefore.set(name, [...new Set([...(groupsBefore.get(name) ?? []), group])]);
  }
  return {
    groups: groups.filter(it => it !== group).toSpliced(before.groups.indexOf(group), 0, group),
    favourites: favourites.map(({ name, groups }) => ({
      name,
      groups: wasIn.has(name) ? [...new Set([...groups, group])] : groups,
    })),
  };
}
