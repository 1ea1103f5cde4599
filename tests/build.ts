import { buildProgram } from "../tools/build/build";
import { requireBrowser } from "../tools/program/spawn";

/** Runs once before the tests of the real program. */
export default async function prepare(): Promise<void> {
  // Each test file that missed the browser would install it, all at once.
  requireBrowser();
  await buildProgram();
}
