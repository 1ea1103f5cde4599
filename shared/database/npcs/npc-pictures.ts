import { monsterIconOf } from "../../monster-icons";
import { dbPictureUrl, monsterIconUrl } from "../../pictures";
import type { NpcRecord } from "./npcs";

export interface PortraitSource {
  /** The picture's address. */
  readonly src: string;
  /** What it was found by: "nc" for the two portraits below. */
  readonly by: "id" | "name" | "nc";
}

interface Monster {
  readonly npcId: number | null;
  /** As the game writes it; may be empty. */
  readonly name: string;
}

/** Two bosses that the table of monster pictures lacks. */
const MORE_PORTRAITS = [
  {
    asset: "nc/ut_256_mob_fireguard_01",
    name: "Red Spark Ignus",
    ids: [2300311, 2310311, 2320311, 2330311],
  },
  {
    asset: "nc/ut_256_mob_ashguard_01",
    name: "Black Smoke Murute",
    ids: [2300312, 2310312, 2320312, 2330312],
  },
];

/** The portrait of an NPC or monster that has no picture of its own. */
export function npcPicture({ npcId, name }: Monster): PortraitSource | null {
  const icon = monsterIconOf(npcId, name);
  if (icon) return { src: monsterIconUrl(icon.asset), by: icon.by };
  const found =
    MORE_PORTRAITS.find(({ ids }) => npcId !== null && ids.includes(npcId)) ??
    MORE_PORTRAITS.find(portrait => portrait.name === name);
  return found ? { src: monsterIconUrl(found.asset), by: "nc" } : null;
}

/** The address of an NPC's portrait: its own picture wins. */
export function npcPortrait({ pic, monsterIcon, id, name }: NpcRecord): string | null {
  if (pic) return dbPictureUrl(pic);
  return monsterIcon ? monsterIconUrl(monsterIcon) : npcPictureSrc(id, name);
}

export function npcPictureSrc(npcId: number | null, name: string): string | null {
  return npcPicture({ npcId, name })?.src ?? null;
}
