import type { MonsterIcons } from "../../shared/monster-icons";
import { drawComposed } from "./composed-pictures";
import { writeJson } from "./json";
import { portraitSvg } from "./monsters/faces";
import { FALLBACK_PICTURES, MONSTER_PICTURES } from "./monsters/pictures";

/** Lists show them at up to 40 px, cards at up to 64, on screens that scale by half as much again. */
const WIDTH = 96;

/** The monsters' portraits, and the tables that say whose is whose. */
export async function make(folder: string): Promise<void> {
  const tables: MonsterIcons = {
    byName: Object.fromEntries(
      MONSTER_PICTURES.flatMap(({ name, monsters }) => monsters.map(monster => [monster, name])),
    ),
    byId: Object.fromEntries(
      MONSTER_PICTURES.filter(({ name }) => /^[0-9]+$/.test(name)).map(({ name }) => [name, name]),
    ),
  };
  writeJson(folder, "monster-icons.json", tables, 2);

  await drawComposed(
    folder,
    [...MONSTER_PICTURES, ...FALLBACK_PICTURES].map(picture => ({
      file: `monster-icons/${picture.name}.webp`,
      svg: portraitSvg(picture),
      width: WIDTH,
    })),
  );
}
