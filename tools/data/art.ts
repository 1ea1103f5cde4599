import { mkdir, readdir } from "node:fs/promises";
import { dirname, join, parse } from "node:path";
import sharp from "sharp";

const ART = join(import.meta.dirname, "art");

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
  ]);
}

/** Every drawing of a part of the art folder, in a folder of its own. */
export async function drawAll(
  part: string,
  folder: string,
  ending: "png" | "webp",
  widthOf: (name: string) => number,
): Promise<void> {
  const files = await readdir(join(ART, part));
  await Promise.all(
    files.map(file => {
      const { name } = parse(file);
      return draw(`${part}/${file}`, join(folder, `${name}.${ending}`), widthOf(name));
    }),
  );
}

/** A drawing of the art folder as a PNG or WebP picture of that many pixels across. */
async function draw(source: string, path: string, width: number): Promise<void> {
  await mkdir(dirname(path), { recursive: true });
  const file = join(ART, source);
  const { width: drawnWidth = width } = await sharp(file).metadata();
  // Drawn at the wanted size instead of scaled up to it.
  const picture = sharp(file, { density: (72 * width) / drawnWidth }).resize(width);
  await (path.endsWith(".png")
    ? picture.png({ compressionLevel: 9 })
    : picture.webp({ quality: 86, alphaQuality: 100, effort: 6, smartSubsample: true })
  ).toFile(path);
}
