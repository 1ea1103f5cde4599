import { join, resolve } from "node:path";

export const ROOT = resolve(import.meta.dirname, "../..");
/** The built program. Its `package.json` says what of it is packed. */
export const PROGRAM = join(ROOT, "build");
/** What tools keep between their runs. */
export const SCRATCH = join(ROOT, "scratch");
