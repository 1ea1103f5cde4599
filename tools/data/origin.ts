import { writeFileSync } from "node:fs";
import { join } from "node:path";

/** Whoever puts the game's own data into `data/` puts an `origin.json` beside it that says false. */
export async function make(folder: string): Promise<void> {
  writeFileSync(join(folder, "origin.json"), JSON.stringify({ sample: true }));
}
