import tables from "#data/monster-icons.json";
import type { FightView } from "./meter/types";
import { monsterIconUrl } from "./pictures";

/** The shipped tables: which picture belongs to which monster. */
export interface MonsterIcons {
  /** By the name exactly as the game writes it. */
  readonly byName: Readonly<Record<string, string>>;
  /** By template id. */
  readonly byId: Readonly<Record<string, string>>;
}

const { byName, byId } = tables as MonsterIcons;
const MONSTER_ICON_BY_NAME: ReadonlyMap<string, string> = new Map(Object.entries(byName));
const MONSTER_ICON_BY_ID: ReadonlyMap<string, string> = new Map(Object.entries(byId));

export interface MonsterIcon {
  /** The picture's name, as `monsterIconUrl` takes it. */
  readonly asset: string;
  /** Which of the two was known. */
  readonly by: "id" | "name";
}

/** The template id wins over the name. */
export function monsterIconOf(templateId: number | null, name: string): MonsterIcon | null {
  const byTemplate = templateId === null ? undefined : MONSTER_ICON_BY_ID.get(String(templateId));
  if (byTemplate) return { asset: byTemplate, by: "id" };
  const named = MONSTER_ICON_BY_NAME.get(name);
  return named ? { asset: named, by: "name" } : null;
}

/** The address of the picture of a fight's target. */
export function fightIcon(fight: Pick<FightView, "target" | "name">): string | null {
  const icon = monsterIconOf(fight.target?.template ?? null, fight.target?.name || fight.name);
  return icon && monsterIconUrl(icon.asset);
}
