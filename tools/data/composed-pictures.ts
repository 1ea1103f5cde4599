import { join } from "node:path";
import { draw } from "./draw";

export interface ComposedPicture {
  /** Its path among all that is made; the ending says the format. */
  readonly file: string;
  readonly svg: string;
  /** In pixels. */
  readonly width: number;
}

export async function drawComposed(
  folder: string,
  pictures: readonly ComposedPicture[],
): Promise<void> {
  await Promise.all(
    pictures.map(({ file, svg, width }) =>
      draw({ drawing: svg, path: join(folder, file), width, effort: "little" }),
    ),
  );
}
