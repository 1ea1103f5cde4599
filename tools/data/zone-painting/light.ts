import { blurred } from "../world/land/grids";
import type { Land } from "../world/land/land";

/** Light and shade that reach farther than a pixel, on the land's own grid. */
export interface Light {
  /** From 0 in the sun to 1 in the shadow of a mountain. */
  readonly shadow: Float32Array;
  /** How far a cell lies below its wider surroundings, and its nearer ones; crests are below 0. */
  readonly hollow: Float32Array;
  readonly furrow: Float32Array;
}

/** How much the sun's rays sink from one cell to the next, on their way from the north-west. */
const SINK = 0.0075;

export function lightOn({ size, heights }: Land): Light {
  const dry = heights.map(height => Math.max(height, -0.02));
  const ray = Float32Array.from(dry);
  const shadow = new Float32Array(dry.length);
  for (let cell = size + 1; cell < dry.length; cell++) {
    ray[cell] = Math.max(dry[cell], ray[cell - size - 1] - SINK);
    shadow[cell] = Math.min(1, (ray[cell] - dry[cell]) * 45);
  }
  const below = (radius: number) =>
    blurred(dry, size, radius).map((around, cell) => around - dry[cell]);
  return { shadow: blurred(shadow, size, 1), hollow: below(10), furrow: below(2) };
}
