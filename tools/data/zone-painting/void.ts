import { hash, rise } from "../world/land/noise";
import type { Brush } from "./brush";
import type { Palette } from "./palette";
import { SIDE } from "./picture";
import { grainAt, type Texture } from "./texture";

/** How far the glow around the islands reaches, in cells. */
export const VOID_REACH = 120;

/** What one sees under and beside floating islands: hanging rock, mist and stars. */
export function voidPainter(palette: Palette, brush: Brush, wide: Texture, crags: Texture) {
  /** For each column of pixels the last row of land above, and how far rock hangs down from it. */
  const rim = new Int32Array(SIDE).fill(-SIDE);
  const hang = new Float32Array(SIDE);
  /** How much water runs over the rim. */
  const falls = new Float32Array(SIDE);

  /** Has to see all land: the thicker an island, the deeper it hangs. */
  function passLand(x: number, y: number, inland: number, river: number): void {
    const depth = 14 + Math.min(58, inland) * 2.3;
    hang[x] = rim[x] === y - 1 ? Math.max(hang[x], depth) : depth;
    rim[x] = y;
    falls[x] = river;
  }

  function paint(x: number, y: number, offshore: number): void {
    const mist = grainAt(wide, x >> 2, y >> 2) * 0.5 + 0.5;
    const near = 1 - rise(4, VOID_REACH - 10, offshore);
    brush.dip(palette.deep);
    brush.blend(palette.sea, near * (0.25 + mist * 0.75));
    brush.blend(
      palette.shoal,
      near * rise(0.5, 1, grainAt(wide, (x >> 2) + 400, (y >> 2) + 90) + 0.4) * 0.22,
    );
    const star = hash(x, y, 77);
    if (star < 2_400_000 && near > 0.05)
      brush.blend(palette.foam, near * (0.3 + (star % 100) / 140));

    const jag = grainAt(crags, x * 2, 60) * 0.34 + grainAt(wide, x * 3, 400) * 0.3 + 0.85;
    const depth = (y - rim[x]) / (hang[x] * Math.max(0.25, jag));
    if (depth < 1) paintRock(x, y, depth);
    const spray = 1 - (y - rim[x]) / 90;
    if (spray > 0 && falls[x] > 0) {
      brush.blend(palette.foam, falls[x] * spray * (0.55 + grainAt(wide, x * 5, y >> 1) * 0.5));
    }
  }

  function paintRock(x: number, y: number, depth: number): void {
    const streak = grainAt(crags, x * 2 + 17, y >> 2) * 0.5 + grainAt(wide, x * 2, y >> 1) * 0.35;
    const rock = 1 - depth;
    brush.blend(palette.cliff, 0.96);
    brush.blend(palette.rock, Math.max(0, 0.3 + streak * 0.9) * rock);
    brush.blend(palette.shade, Math.min(0.88, 0.25 + depth * 0.7 - streak * 0.2));
    if (y - rim[x] < 3) brush.blend(palette.peak, 0.35);
    // Veins that glow more the deeper they lie.
    const vein = Math.abs(grainAt(wide, x + 211, (y >> 1) + 57));
    if (vein < 0.025) brush.blend(palette.shoal, (1 - vein / 0.025) * 0.5);
  }

  return { passLand, paint };
}
