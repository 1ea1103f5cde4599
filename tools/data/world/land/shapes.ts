import type { Shape } from "./heights";

const COUNTRY = { extent: 0.735, drops: 260_000, isles: false };
/** Their land is never painted: what lies on it only has to suit the markers. */
const DRAWN = { extent: 0.66, drops: 30_000, isles: false, ruggedness: 0.7 };

/**
 * The zones' seeds were picked by eye, and the centres in `areas.md` were laid on what came of them:
 * after a change here, look at all of it again.
 */
export const SHAPES = {
  verteron: { ...COUNTRY, seed: 12, ruggedness: 1.25 },
  poeta: { ...DRAWN, seed: 31 },
  altgard: { ...COUNTRY, seed: 5, ruggedness: 1.35 },
  ishalgen: { ...DRAWN, seed: 44 },
  "reshanta-lower": { seed: 9, extent: 0, ruggedness: 0.9, drops: 120_000, isles: true },
} satisfies Readonly<Record<string, Shape>>;
