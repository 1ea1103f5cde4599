/*
 * Answers requests for portraits by cutting the head out of the class's drawing. The path alone
 * decides the picture: sitterOf reads class and seed from it, and the seed picks the ground and
 * the direction of the gaze. A path that it can't read gives null instead of a drawing.
 */
import type { ClassKey } from "../../../shared/catalog/classes";
import { drawing, drawnOnce } from "./drawing";
import { type Sitter, sitterOf } from "./people/portraits";
import type { Service } from "./service";

/** Where the head and shoulders are on the drawing of each class: left, top, and the square's side. */
const HEADS: Readonly<Record<ClassKey, readonly [number, number, number]>> = {
  gladiator: [168, 0, 216],
  templar: [166, 30, 196],
  assassin: [194, 24, 196],
  ranger: [184, 22, 196],
  sorcerer: [150, 46, 212],
  elementalist: [166, 28, 220],
  cleric: [82, 68, 190],
  chanter: [134, 62, 206],
};

const GROUNDS = ["#1d2a44", "#2b2147", "#173a3c", "#3a2226", "#2c2d1f", "#1c2b30", "#33203b"];

/** The faces of characters. */
export const PORTRAITS: readonly Service[] = [
  {
    name: "portraits",
    path: /^\/vael2\/portraits\//,
    answer: drawnOnce(path => {
      const sitter = sitterOf(path);
      return sitter && portrait(sitter);
    }),
  },
];

function portrait({ playable, seed }: Sitter): Promise<Uint8Array<ArrayBuffer>> {
  const [x, y, side] = HEADS[playable.key];
  // Seed 9 takes the third ground, as 9 % 7 is 2, and is mirrored because it is odd.
  return drawing(
    `classes/${playable.name.toLowerCase()}.svg`,
    { x, y, width: side, height: side },
    { width: 192, ground: GROUNDS[seed % GROUNDS.length], isMirrored: seed % 2 === 1 },
  );
}
