import { readdir } from "node:fs/promises";
import { join, parse } from "node:path";
import { ART, draw } from "./art";

/** Both are shown at up to 40 px, on screens that scale by up to 2.4. */
const WIDTH = 96;

/** The cells of the boards and the markers of the map, which the picture scheme serves. */
export async function make(folder: string): Promise<void> {
  const [cells, markers] = await Promise.all([
    readdir(join(ART, "board")),
    readdir(join(ART, "map")),
  ]);
  await Promise.all([
    ...cells.map(file =>
      draw(`board/${file}`, join(folder, "daevanion-icons", `${parse(file).name}.png`), WIDTH),
    ),
    ...markers.map(file =>
      draw(`map/${file}`, join(folder, "map-icons", `${parse(file).name}.webp`), WIDTH),
    ),
  ]);
}
