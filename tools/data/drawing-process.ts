/**
 * Draws the pictures that it is sent, in a process of its own with a thread for each core.
 * `draw.ts` starts it.
 */
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import sharp, { type Region } from "sharp";

export interface Picture {
  /** An SVG's text, or the path of its file. */
  readonly drawing: string;
  /** Where it goes; the ending says the format. */
  readonly path: string;
  /** In pixels; null leaves it the drawing's own. */
  readonly width: number | null;
  /** A part of the whole. */
  readonly part?: Region | undefined;
  /** How much time to spend on a small file: a few pictures can have more than thousands. */
  readonly effort: "little" | "much";
}

/** What comes in and goes out: the answer bears the order's number. */
export interface Order extends Picture {
  readonly number: number;
}
export interface Answer {
  readonly number: number;
  readonly error?: string;
}

/** All composed pictures stand on the same grid. */
const COMPOSED_WIDTH = 48;

process.on("message", async ({ number, ...picture }: Order) => {
  const answer = (answer: Answer) => process.send?.(answer);
  try {
    await draw(picture);
    answer({ number });
  } catch (error) {
    answer({ number, error: `${picture.path}: ${error}` });
  }
});

async function draw({ drawing, path, width, part, effort }: Picture): Promise<void> {
  mkdirSync(dirname(path), { recursive: true });
  const isComposed = drawing.startsWith("<svg");
  const source = isComposed ? Buffer.from(drawing) : drawing;
  const drawnWidth = isComposed ? COMPOSED_WIDTH : (await sharp(source).metadata()).width;
  const across = width ?? drawnWidth;
  // Drawn at the wanted size instead of scaled up to it.
  const whole = sharp(source, { density: (72 * across) / drawnWidth }).resize(across);
  const picture = part ? whole.extract(part) : whole;
  const much = effort === "much";
  await (path.endsWith(".png")
    ? picture.png({ compressionLevel: much ? 9 : 6 })
    : picture.webp({ quality: 86, effort: much ? 5 : 4, smartSubsample: true })
  ).toFile(path);
}
