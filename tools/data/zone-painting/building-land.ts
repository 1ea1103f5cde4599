import type { Land } from "../world/land/land";
import type { Lines } from "./lines";
import { SIDE } from "./picture";

/** Knows where there is room to build. Places are pixels of the picture. */
export class BuildingLand {
  /** For each of the land's cells 1 if it is built on: no tree grows there. */
  readonly isTaken: Uint8Array;
  readonly #land: Land;
  readonly #lines: Lines;

  constructor(land: Land, lines: Lines) {
    this.#land = land;
    this.#lines = lines;
    this.isTaken = new Uint8Array(land.size * land.size);
  }

  cellAt(x: number, y: number): number {
    const { size } = this.#land;
    return Math.floor((y / SIDE) * size) * size + Math.floor((x / SIDE) * size);
  }

  /** Whether neither water nor a road lies within that reach. */
  isDry(x: number, y: number, aside: number, down: number): boolean {
    const { banks, roads } = this.#lines;
    for (const dy of [-down, 0, down]) {
      for (const dx of [-aside, 0, aside]) {
        const pixel = Math.floor(y + dy) * SIDE + Math.floor(x + dx);
        if (banks[pixel] || roads[pixel]) return false;
        if (this.#land.toWater[this.cellAt(x + dx, y + dy)] < 2) return false;
      }
    }
    return true;
  }

  take(x: number, y: number, radius: number): void {
    const { size } = this.#land;
    const cells = (radius / SIDE) * size;
    const middle = this.cellAt(x, y);
    for (let dy = -Math.ceil(cells); dy <= cells; dy++) {
      for (let dx = -Math.ceil(cells); dx <= cells; dx++) {
        if (dx * dx + dy * dy <= cells * cells) this.isTaken[middle + dy * size + dx] = 1;
      }
    }
  }
}
