import type { Country } from "./country";
import { distanceTo } from "./grids";
import { isWater, type Relief } from "./relief";
import { bestSites } from "./sites";
import type { Site } from "./spreading";

/** Where each area's land spreads from. */
export interface Plot {
  readonly name: string;
  /** Null where the land itself is to find a place for it. */
  readonly centre: Site | null;
  readonly country: Country;
}

const APART = 230;

/** Areas without a centre lie one beside the other, as players come through them, coasts by the sea. */
export function centresOf(plots: readonly Plot[], relief: Relief, seed: number): Site[] {
  const { size, heights } = relief;
  if (plots.every(plot => plot.centre))
    return plots.flatMap(({ centre }) => (centre ? [centre] : []));
  const toSea = distanceTo(cell => heights[cell] < 0, size);
  const land = Array.from(heights.keys()).filter(
    cell => !isWater(relief, cell) && toSea[cell] > 30,
  );
  const centres: Site[] = [];
  for (const { centre, country } of plots) {
    const [lastX, lastY] = centres.at(-1) ?? [size * 0.2, size * 0.2];
    const worth = (cell: number) => {
      const across = (cell % size) - lastX;
      const down = Math.floor(cell / size) - lastY;
      const isCoast = toSea[cell] < 90;
      const way = Math.sqrt(across * across + down * down);
      return (country.includes("coast") === isCoast ? 2 : 1) / (100 + way);
    };
    const search = {
      size,
      count: 1,
      trials: 400,
      apart: APART,
      from: land,
      worth,
      others: centres,
    };
    centres.push(...(centre ? [centre] : bestSites({ ...search, seed: seed + centres.length })));
  }
  return centres;
}
