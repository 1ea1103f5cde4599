import { type Areas, areasOf } from "./areas";
import { centresOf, type Plot } from "./centres";
import { type Growth, growthOf } from "./country";
import { distanceTo } from "./grids";
import { heightsOf, type Shape, sinkSpecks } from "./heights";
import { labelsOf } from "./labels";
import { layered } from "./noise";
import type { Point } from "./outlines";
import { roadsOf, type SitePlan, type Sites, sitesOf } from "./places";
import { rainOn } from "./rain";
import { isWater, type Relief, reliefOf, SHORE_DEPTH } from "./relief";
import type { Site } from "./spreading";
import { drainageOf, type River, riversOf } from "./water";

const SIZE = 1024;
const LEAST_ISLAND = 260;

/** What one stands on. */
export const GROUNDS = ["sea", "lake", "shore", "marsh", "woods", "rock", "meadow"] as const;
export type Ground = (typeof GROUNDS)[number];

/** All that a zone's land is made from. */
export interface LandPlan {
  readonly shape: Shape;
  readonly areas: readonly Plot[];
  readonly sites: SitePlan;
}

/** A zone on a grid of `size` by `size` cells: cell = y * size + x. */
export interface Land extends Relief, Growth, Areas {
  readonly rivers: readonly River[];
  readonly sites: Sites;
  readonly roads: readonly (readonly Point[])[];
  /** Where each area's name is written. */
  readonly labels: readonly Site[];
  /** Cells to the nearest water, rivers too, and to the nearest road. */
  readonly toWater: Float32Array;
  readonly toRoad: Float32Array;
  /** Places in `GROUNDS`. */
  readonly ground: Uint8Array;
}

export function landOf({ shape, areas, sites: sitePlan }: LandPlan): Land {
  const { seed } = shape;
  const heights = heightsOf(shape, SIZE);
  rainOn(heights, SIZE, shape.drops, seed);
  sinkSpecks(heights, SIZE, LEAST_ISLAND);
  const drainage = drainageOf(heights, SIZE);
  const relief = reliefOf(heights, drainage, SIZE);
  const rivers = riversOf(heights, drainage, SIZE);
  const isRiver = riverCells(rivers);

  const owned = areasOf(centresOf(areas, relief, seed), relief);
  const growth = growthOf(
    relief,
    areas.map(({ country }) => country),
    owned.areaOf,
    seed,
  );
  const isWet = (cell: number) => isRiver[cell] === 1 || isWater(relief, cell);
  const surroundings = { ...relief, ...growth, ...owned, toWater: distanceTo(isWet, SIZE) };
  const sites = sitesOf(sitePlan, surroundings, seed);
  const roads = roadsOf(sites, surroundings, seed);
  const isRoad = cellsAlong(roads);
  const toRoad = distanceTo(cell => isRoad[cell] === 1, SIZE);
  const allSites = Object.values(sites).flat();
  fillPools(surroundings, toRoad, allSites, seed);
  const toWater = distanceTo(isWet, SIZE);
  const labels = labelsOf(
    areas.map(({ name }) => name),
    relief,
    owned.areaOf,
    allSites,
  );
  const land = { ...surroundings, toWater, rivers, sites, roads, toRoad, labels };
  return { ...land, ground: groundOf(land, isRiver) };
}

function cellsAlong(lines: readonly (readonly Point[])[]): Uint8Array {
  const cells = new Uint8Array(SIZE * SIZE);
  for (const [x, y] of lines.flat()) cells[Math.floor(y) * SIZE + Math.floor(x)] = 1;
  return cells;
}

function riverCells(rivers: readonly River[]): Uint8Array {
  const cells = new Uint8Array(SIZE * SIZE);
  for (const { line, widths } of rivers) {
    line.forEach(([x, y], at) => {
      const reach = widths[at] / 2;
      for (let row = Math.floor(y - reach); row <= y + reach; row++) {
        cells.fill(1, row * SIZE + Math.floor(x - reach), row * SIZE + Math.floor(x + reach) + 1);
      }
    });
  }
  return cells;
}

/** A marsh is full of small pools, but none lies on a road or in a yard. */
function fillPools(
  { lakeDepth, marsh, slope, woods }: Relief & Growth,
  toRoad: Float32Array,
  sites: readonly Site[],
  seed: number,
): void {
  const isSite = cellsAlong([sites]);
  const toSite = distanceTo(cell => isSite[cell] === 1, SIZE);
  for (let cell = 0; cell < marsh.length; cell++) {
    if (marsh[cell] < 0.3 || slope[cell] > 0.5 || toRoad[cell] < 4 || toSite[cell] < 10) continue;
    const x = cell % SIZE;
    const y = Math.floor(cell / SIZE);
    const depth = (layered(x / 13, y / 9, 2, seed + 83) - 0.34 + marsh[cell] * 0.16) * 0.04;
    if (depth <= lakeDepth[cell]) continue;
    lakeDepth[cell] = depth;
    if (depth > SHORE_DEPTH) woods[cell] = 0;
  }
}

function groundOf(land: Omit<Land, "ground">, isRiver: Uint8Array): Uint8Array {
  const { heights, slope, marsh, woods } = land;
  const toSea = distanceTo(cell => heights[cell] < 0, SIZE);
  const kindOf = (cell: number): Ground => {
    if (heights[cell] < 0) return "sea";
    if (isRiver[cell] || isWater(land, cell)) return "lake";
    if (toSea[cell] < 6 && slope[cell] < 0.9) return "shore";
    if (woods[cell] > 0.45) return "woods";
    if (marsh[cell] > 0.4) return "marsh";
    return slope[cell] > 0.8 || heights[cell] > 0.5 ? "rock" : "meadow";
  };
  return new Uint8Array(heights.length).map((_, cell) => GROUNDS.indexOf(kindOf(cell)));
}
