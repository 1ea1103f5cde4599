import { letteringLines } from "../../../../shared/map/lettering";
import { COARSE, coarseGrid, middleOf } from "./coarse";
import { isWater, type Relief } from "./relief";
import type { Site } from "./spreading";

/** What a letter and a line take up of the coarse grid. */
const LETTER = 1.9;
const LINE = 5;

/** For each area a place where its name has room, clear of water and of `sites`. */
export function labelsOf(
  names: readonly string[],
  relief: Relief,
  areaOf: Uint8Array,
  sites: readonly Site[],
): Site[] {
  const { size } = relief;
  const owner = coarseGrid(size, cell => areaOf[cell]);
  const fits = coarseGrid(size, cell => (isWater(relief, cell) ? 0.4 : 1));
  for (const [x, y] of sites) {
    fits[Math.floor((y * COARSE) / size) * COARSE + Math.floor((x * COARSE) / size)] = -10;
  }
  return names.map((name, area) => {
    const lines = letteringLines(name);
    const halfWidth = Math.ceil((Math.max(...lines.map(line => line.length)) * LETTER) / 2);
    const halfHeight = Math.ceil((lines.length * LINE) / 2);
    const [middleX, middleY] = middleOfArea(owner, area);
    let best = 0;
    let mostRoom = Number.NEGATIVE_INFINITY;
    for (let cell = 0; cell < owner.length; cell++) {
      if (owner[cell] !== area) continue;
      const x = cell % COARSE;
      const y = Math.floor(cell / COARSE);
      let room = 0;
      for (let down = -halfHeight; down <= halfHeight; down++) {
        for (let across = -halfWidth; across <= halfWidth; across++) {
          const covered = (y + down) * COARSE + x + across;
          room += owner[covered] === area ? fits[covered] : 0;
        }
      }
      const aside = Math.sqrt((x - middleX) * (x - middleX) + (y - middleY) * (y - middleY));
      room -= aside * halfHeight * 0.5;
      if (room <= mostRoom) continue;
      mostRoom = room;
      best = cell;
    }
    return middleOf(best, size);
  });
}

function middleOfArea(owner: Float32Array, area: number): Site {
  let count = 0;
  let sumX = 0;
  let sumY = 0;
  for (let cell = 0; cell < owner.length; cell++) {
    if (owner[cell] !== area) continue;
    count++;
    sumX += cell % COARSE;
    sumY += Math.floor(cell / COARSE);
  }
  return [sumX / count, sumY / count];
}
