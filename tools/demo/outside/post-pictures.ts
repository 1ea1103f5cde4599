import { drawing, drawnOnce } from "./drawing";
import { type Scene, sceneOf } from "./posts/scenes";
import { notFound, type Service } from "./service";

/** The drawings are 1,200 wide and 480 high, and what they show stands about here. */
const MIDDLE = 850;
const HEIGHT = 480;

/** Pictures on the hosts beneath the asset domain. */
export const ASSETS: readonly Service[] = [
  {
    name: "pictures",
    path: /^\/vael2\/board\/(small|large)\//,
    answer: drawnOnce(path => {
      const [, , , size, file = ""] = path.split("/");
      const scene = sceneOf(file);
      return scene && draw(scene, size === "small" ? 320 : 1_200);
    }),
  },
  {
    // These come with the sample data, so only those are asked for that it lacks.
    name: "icons",
    path: /^\/static-vael2/,
    answer: notFound,
  },
];

/** Cuts and tones one of the drawings. */
function draw({ drawing: number, seed, isSquare }: Scene, width: number) {
  const height = HEIGHT * (0.82 + (seed % 4) * 0.06);
  const across = isSquare ? height : height * 2;
  const x = Math.min(1_200 - across, MIDDLE - across * (0.35 + ((seed >> 2) % 4) / 10));
  const hue = ((seed >> 4) % 16) * 4 - 30;
  return drawing(
    `notes/banner-0${number}.svg`,
    { x, y: HEIGHT - height, width: across, height },
    { width, hue, isMirrored: seed % 2 === 1 },
  );
}
