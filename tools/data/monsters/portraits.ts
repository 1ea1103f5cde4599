import type { Npc } from "../world/npcs";
import { FALLBACK_PICTURES, MONSTER_PICTURES, type MonsterPicture } from "./pictures";

const BY_NAME = new Map(
  [...FALLBACK_PICTURES, ...MONSTER_PICTURES].flatMap(picture =>
    picture.monsters.map(monster => [monster, picture] as const),
  ),
);

type Named = Pick<Npc, "name">;

/** What a monster's picture shows; null where it has none. */
export function pictureOfMonster({ name }: Named): MonsterPicture | null {
  return BY_NAME.get(name) ?? null;
}

/** The name of a monster's picture, as the program's addresses take it; null where it has none. */
export function portraitOf(monster: Named): string | null {
  return pictureOfMonster(monster)?.name ?? null;
}
