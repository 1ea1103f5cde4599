import assassin from "#data/page-pictures/assassin.png";
import chanter from "#data/page-pictures/chanter.png";
import cleric from "#data/page-pictures/cleric.png";
import gladiator from "#data/page-pictures/gladiator.png";
import ranger from "#data/page-pictures/ranger.png";
import sorcerer from "#data/page-pictures/sorcerer.png";
import spiritmaster from "#data/page-pictures/spiritmaster.png";
import templar from "#data/page-pictures/templar.png";

/** The emblem of each class, by its display name. */
const CLASS_PICTURES: ReadonlyMap<string, string> = new Map([
  ["Gladiator", gladiator],
  ["Templar", templar],
  ["Ranger", ranger],
  ["Assassin", assassin],
  ["Spiritmaster", spiritmaster],
  ["Sorcerer", sorcerer],
  ["Cleric", cleric],
  ["Chanter", chanter],
]);

export function classPicture(name: string | null | undefined): string | null {
  return CLASS_PICTURES.get(name ?? "") ?? null;
}
