import type { Character, CharacterRef } from "../../../shared/lookup/types";

/** A character of whom the site knows nothing more. */
export function characterNamed(name: string, ref: CharacterRef): Character {
  const { region, serverId, characterId } = ref;
  return {
    ref: { region, serverId, characterId },
    name,
    level: null,
    className: null,
    race: null,
    gender: null,
    serverName: String(serverId),
    legion: null,
    title: null,
    combatPower: null,
    itemLevel: null,
    portrait: null,
    mainStats: [],
    moreStats: [],
    gear: [],
    skins: [],
    pet: null,
    wing: null,
    skills: { active: [], passive: [], stigma: [] },
    daevanion: [],
    titles: { owned: 0, total: 0, groups: [] },
    officialUrl: "https://www.vael2.invalid/",
    partial: false,
  };
}
