import { type Box, boxesOverlap } from "../../../../../shared/map/box";

const CELL_PX = 64;
/** Cells have one number each: far more than a zone is wide lies between two columns. */
const COLUMN = 2 ** 20;

/** Finds what lies near a box without looking at everything else. */
export class CellIndex<Value> {
  private readonly cells = new Map<number, Value[]>();

  put(box: Box, value: Value): void {
    const { x0, y0, x1, y1 } = cellsOf(box);
    for (let x = x0; x <= x1; x++) {
      for (let y = y0; y <= y1; y++) {
        const cell = this.cells.get(x * COLUMN + y);
        if (cell) cell.push(value);
        else this.cells.set(x * COLUMN + y, [value]);
      }
    }
  }

  /** The first value in the box's cells that passes: by column, then by row, then as they came. */
  find(box: Box, test: (value: Value) => boolean): Value | undefined {
    const { x0, y0, x1, y1 } = cellsOf(box);
    for (let x = x0; x <= x1; x++) {
      for (let y = y0; y <= y1; y++) {
        const found = this.cells.get(x * COLUMN + y)?.find(test);
        if (found !== undefined) return found;
      }
    }
  }
}

function cellsOf({ x0, y0, x1, y1 }: Box): Box {
  return {
    x0: Math.floor(x0 / CELL_PX),
    y0: Math.floor(y0 / CELL_PX),
    x1: Math.floor(x1 / CELL_PX),
    y1: Math.floor(y1 / CELL_PX),
  };
}

/** The room that is taken. */
export class BoxIndex {
  private readonly boxes = new CellIndex<Box>();

  constructor(taken: Iterable<Box> = []) {
    for (const box of taken) this.put(box);
  }

  put(box: Box): void {
    this.boxes.put(box, box);
  }

  hits(box: Box): boolean {
    return this.boxes.find(box, other => boxesOverlap(box, other)) !== undefined;
  }
}
