import { join } from "node:path";
import { drawAll } from "./art";

/** Both are shown at up to 40 px, on screens that scale by up to 2.4. */
const WIDTH = 96;

/** The cells of the boards and the markers of the map, which the picture scheme serves. */
export async function make(folder: string): Promise<void> {
  await Promise.all([
    drawAll("board", join(folder, "daevanion-icons"), "png", () => WIDTH),
    drawAll("map", join(folder, "map-icons"), "webp", () => WIDTH),
  ]);
}
