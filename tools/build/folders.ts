import { existsSync, readdirSync } from "node:fs";
import { join, resolve } from "node:path";

export const ROOT = resolve(import.meta.dirname, "../..");
/** What tools keep between their runs. */
export const SCRATCH = join(ROOT, "scratch");

/** Tests know the sample world: while the program ships another one, they have a program of their own. */
const isTestsOwn = process.env.VITEST !== undefined && hasOwnData();

/**
 * Holds the built program in `build/`, and in `data/` what somebody put into its data. A test of other data
 * names a folder of its own.
 */
export const HOME =
  process.env.CORVANTA_HOME ?? (isTestsOwn ? join(SCRATCH, "sample-world") : ROOT);
/** The built program. Its `package.json` says what of it is packed. */
export const PROGRAM = join(HOME, "build");
export const DATA = join(PROGRAM, "data");

/** Whether somebody has put tables or pictures into `data/`, which take the place of made ones. */
export function hasOwnData(): boolean {
  const folder = join(ROOT, "data");
  return existsSync(folder) && readdirSync(folder).length > 0;
}
