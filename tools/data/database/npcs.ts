/*
 * Writes the `npcs` chunk, a row for each monster. Markers, portraits and pictures are indexed
 * once on load, and `recordOf` looks each monster up in them. Optional fields are left out rather
 * than set to null, which keeps the file small and lets `having` count them by their presence.
 */
import { NIGHTMARE_LEVELS, type NpcRecord, type NpcTier } from "../../../shared/database/npcs/npcs";
import { grouped } from "../../../shared/grouped";
import type { MapRowRef } from "../../../shared/map/rows";
import { portraitOf } from "../monsters/portraits";
import { titleOfFieldBoss } from "../world/areas";
import { BOSS_PORTRAITS } from "../world/boss-portraits";
import { doubtOnMonster, standsUnseen } from "../world/doubts";
import type { Monster } from "../world/monster";
import { MONSTERS } from "../world/monsters";
import { SPAWNS } from "../world/spawns";
import { writeChunk } from "./write-chunk";

/**
 * So many rows name their picture. The others are templates of the commonest monsters, whose
 * picture the page finds by their name: writing it into each would only swell the file.
 */
const WITH_PICTURE = 8121;

const MARKERS = grouped(SPAWNS, ({ monster }) => monster);
const PORTRAITS = new Map(BOSS_PORTRAITS.map(({ npc, path }) => [npc.id, path]));
/**
 * Runs on load and reads `WITH_PICTURE`, so it has to stay below that constant.
 */
const PICTURES = picturesByRarity();

export function make(folder: string): void {
  const rows = MONSTERS.map(recordOf);
  const having = (field: keyof NpcRecord) => rows.filter(row => row[field] !== undefined).length;
  writeChunk(folder, "npcs", {
    counts: {
      bosses: having("boss"),
      fieldBosses: having("field"),
      dummies: having("dummy"),
      withPortrait: having("pic"),
      withMonsterIcon: having("monsterIcon"),
      withPet: having("pet"),
      onMap: having("map"),
    },
    rows,
  });
}

function recordOf(monster: Monster): NpcRecord {
  const { id, name, boss, category, place, area, variant, level, pet } = monster;
  // A monster without spawns has no group, so `map` is undefined and the field is left out.
  const map = MARKERS.get(monster)?.map(
    ({ area, marker }): MapRowRef => ({ zone: area.zone, row: marker }),
  );
  // In the Nightmare the tier comes from the id; elsewhere the variant's stage gives it. Either is
  // written only if `isKnownThere` holds.
  const tier = place?.kind === "nightmare" ? nightmareLevelOf(monster) : variant?.stage;
  // Where nobody has been yet, only the boss is known.
  const isKnownThere = variant && (boss || !standsUnseen(monster));
  const portrait = PORTRAITS.get(id);
  const picture = PICTURES.get(monster);
  const unconfirmed = doubtOnMonster(monster);
  return {
    id,
    name,
    ...(boss && { boss }),
    ...(category && { category }),
    ...(isKnownThere && tier && { tier }),
    ...(isKnownThere && { dungeon: variant.id }),
    ...(area?.fieldBoss === name && { field: { zone: area.zone, title: titleOfFieldBoss(area) } }),
    ...(level !== null && { level }),
    ...(!place && { dummy: true as const }),
    ...(pet && { pet: pet.id }),
    ...(portrait && { pic: portrait }),
    ...(picture && { monsterIcon: picture }),
    ...(map && { map }),
    ...(unconfirmed && { unconfirmed }),
  };
}

function nightmareLevelOf({ id, place }: Monster): NpcTier | undefined {
  // Ids run through the levels in turn and start over for the next boss. With a first id of 5000
  // and 10 ids to a boss, 5013 gives 13 % 10 = 3, the fourth level.
  return place ? NIGHTMARE_LEVELS[(id - place.firstId) % place.ids] : undefined;
}

function picturesByRarity(): Map<Monster, string> {
  const withPicture = MONSTERS.flatMap(monster => {
    const picture = portraitOf(monster);
    return picture ? [{ monster, picture }] : [];
  });
  // Names with the fewest templates come first, so a boss with one template gets its picture
  // before a monster with forty. The cut counts templates, not names, and may fall inside the last
  // group; names with equally many keep the order of `MONSTERS`.
  const templates = grouped(withPicture, ({ monster }) => monster.name);
  return new Map(
    [...templates.values()]
      .sort((a, b) => a.length - b.length)
      .flat()
      .slice(0, WITH_PICTURE)
      .map(({ monster, picture }) => [monster, picture]),
  );
}
