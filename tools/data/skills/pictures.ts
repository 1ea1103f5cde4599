import type { PlayableClass } from "../../../shared/catalog/classes";
import { assetPath } from "../world/assets";
import type { SourceSkill } from "./source";

/** Letters of each class in the names of its skill pictures. */
const CODES: Readonly<Record<string, string>> = {
  gladiator: "GL",
  templar: "TE",
  assassin: "AS",
  ranger: "RA",
  sorcerer: "SO",
  elementalist: "EL",
  cleric: "CL",
  chanter: "CH",
};

/** The path of a skill's picture on the publisher's host. */
export function skillPicture({ key }: PlayableClass, { number, category }: SourceSkill): string {
  // Passives count their pictures from 1.
  const [kind, place] = category === "Passive" ? ["SKILL_Passive", number - 70] : ["SKILL", number];
  return assetPath(`ICON_${CODES[key]}_${kind}_${String(place).padStart(3, "0")}.png`);
}

/** Of a weapon, which stands for the boards of the class that wields it. */
export function weaponPicture({ weapon }: PlayableClass): string {
  return assetPath(`ICON_WEAPON_${weapon.toUpperCase()}.png`);
}
