import { mkdir } from "node:fs/promises";
import { dirname, join } from "node:path";
import sharp from "sharp";
import type { MonsterIcons } from "../../shared/monster-icons";
import { writeJson } from "./json";
import { monsterSvg } from "./monsters/drawing";
import { lookOf } from "./monsters/look";
import { FALLBACK_PICTURES, MONSTER_PICTURES, type MonsterPicture } from "./monsters/pictures";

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

  const pictures = [...MONSTER_PICTURES, ...FALLBACK_PICTURES];
  const paths = pictures.map(({ name }) => join(folder, "monster-icons", `${name}.webp`));
  await Promise.all([...new Set(paths.map(dirname))].map(path => mkdir(path, { recursive: true })));
  await Promise.all(pictures.map((picture, index) => draw(picture, paths[index] as string)));
}

async function draw(picture: MonsterPicture, path: string): Promise<void> {
  await sharp(Buffer.from(monsterSvg(lookOf(picture))), { density: (72 * WIDTH) / 48 })
    .webp({ quality: 86, effort: 4, smartSubsample: true })
    .toFile(path);
}
