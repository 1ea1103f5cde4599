import assassin from "#data/page-pictures/classes/assassin.webp";
import chanter from "#data/page-pictures/classes/chanter.webp";
import cleric from "#data/page-pictures/classes/cleric.webp";
import gladiator from "#data/page-pictures/classes/gladiator.webp";
import ranger from "#data/page-pictures/classes/ranger.webp";
import sorcerer from "#data/page-pictures/classes/sorcerer.webp";
import spiritmaster from "#data/page-pictures/classes/spiritmaster.webp";
import templar from "#data/page-pictures/classes/templar.webp";
import type { ClassKey } from "../../../shared/catalog/classes";

interface Picture {
  readonly src: string;
  /** In pixels at `FULL_HEIGHT`, as the others. */
  readonly width: number;
  /** How much of it lies right of the figure's body: a weapon or a wing that reaches out. */
  readonly shift: number;
  /** From the left edge to the figure's middle. */
  readonly centre: number;
}

const FULL_HEIGHT = 560;

const PICTURES: Readonly<Record<ClassKey, Picture>> = {
  gladiator: { src: gladiator, width: 672, shift: 112, centre: 283 },
  templar: { src: templar, width: 655, shift: 165, centre: 277 },
  assassin: { src: assassin, width: 714, shift: 186, centre: 352 },
  ranger: { src: ranger, width: 847, shift: 81, centre: 265 },
  chanter: { src: chanter, width: 477, shift: 12, centre: 250 },
  cleric: { src: cleric, width: 601, shift: 22, centre: 178 },
  sorcerer: { src: sorcerer, width: 528, shift: 15, centre: 254 },
  elementalist: { src: spiritmaster, width: 535, shift: 14, centre: 300 },
};

/** Where a picture stands in its container, which cuts what reaches beyond. In pixels. */
export interface ArtBox {
  readonly width: number;
  readonly height: number;
  /** From the container's right edge. */
  readonly right: number;
}

export function classPortrait(key: ClassKey): string {
  return PICTURES[key].src;
}

/** The figure's body ends at the margin. */
export function cardArtBox(key: ClassKey, height = 188, margin = 8): ArtBox {
  const { width, shift } = PICTURES[key];
  const scale = height / FULL_HEIGHT;
  return { width: Math.round(width * scale), height, right: Math.round(margin - shift * scale) };
}

/** The figure's middle stands in the middle of a box at the container's right. */
export function centredArtBox(key: ClassKey, height: number, boxWidth: number): ArtBox {
  const { width, centre } = PICTURES[key];
  const scale = height / FULL_HEIGHT;
  const drawn = Math.round(width * scale);
  return { width: drawn, height, right: Math.round(boxWidth / 2 - drawn + centre * scale) };
}
