import { buildToRun } from "../tools/program/build-to-run";

/** Runs once before the tests of the real program. */
export default async function prepare(): Promise<void> {
  // Each test file that missed the browser would install it, all at once.
  await buildToRun();
}
