import { AWAKENING_DIFFICULTIES } from "../../../shared/database/dungeons/bosses";
import type { Instance, Variant } from "./instances";
import type { Monster } from "./monster";

/** Why something isn't sure to be on the Global servers; null where it is. */
type Doubt = string | null;

/** The Nightmare's bosses that the list of Global servers lacks. */
const NOT_LISTED: readonly string[] = [
  "Ink Beneath the Bed",
  "Patient Gardener",
  "Clock That Struck Thirteen",
  "Forgotten Name",
];

/** The tiers of the towers that Global has not shown. */
const UNSEEN: readonly string[] = AWAKENING_DIFFICULTIES.slice(4);

export function doubtOnDungeon({ wayIn }: Instance): Doubt {
  return wayIn === null ? "no entrance on a Global map the map tab holds" : null;
}

export function doubtOnVariant({ kind }: Instance, { label = "" }: Variant): Doubt {
  if (kind !== "awaken" || !UNSEEN.includes(label)) return null;
  return `Global has not shown ${label} yet, only Easy to Challenge`;
}

export function doubtOnMonster(monster: Monster): Doubt {
  if (NOT_LISTED.includes(monster.name)) return "not on the Global list of 26 Nightmare bosses";
  if (monster.pet?.from === "elsewhere")
    return "it stands only in zones that the Global client lacks";
  return monster.boss && standsUnseen(monster) ? "its dungeon is not confirmed on Global" : null;
}

/** Whether nobody on Global has been where a monster stands. */
export function standsUnseen({ instance, variant }: Monster): boolean {
  if (!instance || !variant) return false;
  return (doubtOnDungeon(instance) ?? doubtOnVariant(instance, variant)) !== null;
}
