import { readdir } from "node:fs/promises";
import { join, parse } from "node:path";
import { draw as drawPicture } from "./draw";
import type { Picture } from "./drawing-process";

const ART = join(import.meta.dirname, "art");
/** Of the pictures above a patch note. */
const BANNER_WIDTH = 1200;

/** The pictures that pages carry: they are imported from `#data/page-pictures/`. */
export async function make(folder: string): Promise<void> {
  const pictures = join(folder, "page-pictures");
  const stats = ["stat-item-level", "stat-level", "stat-combat-power"];
  await Promise.all([
    draw("backdrop.svg", join(pictures, "backdrop.webp"), 1920),
    // The window's icon too; the build copies it to `build-resources/`.
    draw("icon.svg", join(pictures, "icon.png"), 256),
    draw("logo.svg", join(pictures, "logo.png"), 208),
    draw("tab-arrow.svg", join(pictures, "tab-arrow.webp"), 67),
    ...stats.map(name => draw(`${name}.svg`, join(pictures, `${name}.png`), 64)),
    drawAll("emblems", pictures, "png", () => 144),
    drawAll("notes", join(pictures, "notes"), "webp", name =>
      name.startsWith("banner") ? BANNER_WIDTH : 152,
    ),
    draw("backdrop.svg", join(pictures, "notes/release-background.webp"), BANNER_WIDTH, {
      left: 0,
      top: 150,
      width: BANNER_WIDTH,
      height: 360,
    }),
    drawAll("classes", join(pictures, "classes"), "webp", () => null),
  ]);
}

/** Every drawing of a part of the art folder, in a folder of its own. Answers their names. */
export async function drawAll(
  part: string,
  folder: string,
  ending: "png" | "webp",
  widthOf: (name: string) => number | null,
): Promise<string[]> {
  const files = await readdir(join(ART, part));
  return Promise.all(
    files.map(async file => {
      const { name } = parse(file);
      await draw(`${part}/${file}`, join(folder, `${name}.${ending}`), widthOf(name));
      return name;
    }),
  );
}

/** A drawing of the art folder, or a part of it, as a PNG or WebP picture. */
export function draw(
  source: string,
  path: string,
  width: number | null,
  part?: Picture["part"],
): Promise<void> {
  return drawPicture({ drawing: join(ART, source), path, width, part, effort: "much" });
}
