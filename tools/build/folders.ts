import { join, resolve } from "node:path";

export const ROOT = resolve(import.meta.dirname, "../..");
/** The built program. */
export const PROGRAM = join(ROOT, "build");
