import type { Plot } from "../world/land/centres";
import { GROUNDS, type Land } from "../world/land/land";
import { bestSites } from "../world/land/sites";
import type { Site } from "../world/land/spreading";
import type { BuildingLand } from "./building-land";
import type { Feature, Look } from "./looks/look";
import { SIDE } from "./picture";
import type { Thing } from "./stamps";

/** Cells between two of them, if there is room. */
const APART = 26;
const SHORE = GROUNDS.indexOf("shore");

/** What each area is known for, and what is usual in such country. */
export function featuresOf(
  land: Land,
  areas: readonly Plot[],
  { landmarks, countryside }: Look,
  ground: BuildingLand,
): Thing[] {
  const stranger = Object.keys(landmarks).find(area => !areas.some(({ name }) => name === area));
  if (stranger) throw new Error(`There are landmarks for "${stranger}", but no such area`);

  const { size, areaOf } = land;
  const scale = SIDE / size;
  const cellsOf: number[][] = areas.map(() => []);
  for (let cell = 0; cell < areaOf.length; cell++) cellsOf[areaOf[cell]]?.push(cell);
  const taken: Site[] = Object.values(land.sites).flat();
  const things: Thing[] = [];
  areas.forEach(({ name, country }, area) => {
    const own = landmarks[name] ?? [];
    const usual = country.flatMap(kind => countryside[kind] ?? []);
    for (const { drawings, count, on } of [...own, ...usual]) {
      const search = { size, count, trials: 60, apart: APART, seed: things.length + area };
      const worth = worthFor(on, land, ground);
      const sites = bestSites({ ...search, from: cellsOf[area], worth, others: taken });
      sites.forEach(([cellX, cellY], number) => {
        const drawing = drawings[number % drawings.length];
        const x = (cellX + 0.5) * scale;
        const y = (cellY + 0.5) * scale;
        const isOnLand = on === "land" || on === "shore";
        if (isOnLand && !ground.isDry(x, y, drawing.aside * 0.7, 4)) return;
        things.push({ drawing, x, y, glow: 1 });
        taken.push([cellX, cellY]);
        if (isOnLand) ground.take(x, y, drawing.aside * 0.8);
      });
    }
  });
  return things;
}

/** How good a cell is for a feature; 0 where it can't be. */
function worthFor(
  on: Feature["on"],
  { size, heights, offshore, slope, woods, toWater, ground }: Land,
  { isTaken }: BuildingLand,
): (cell: number) => number {
  const onLand = (cell: number) =>
    toWater[cell] > 2.5 && !isTaken[cell] ? 1.4 - slope[cell] - woods[cell] * 0.5 : 0;
  const inWater = (cell: number) => (offshore[cell] > 2 && offshore[cell] < 7 ? 1 : 0);
  return {
    land: onLand,
    shore: (cell: number) => (ground[cell] === SHORE ? onLand(cell) : 0),
    offshore: inWater,
    below: (cell: number) => (heights[cell - size * 4] > 0 ? inWater(cell) : 0),
  }[on];
}
