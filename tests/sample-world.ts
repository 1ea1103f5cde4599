import { HOME, ROOT } from "../tools/build/folders";

/** Runs once before the unit tests: while the program ships another world, theirs has to be made. */
export default async function prepare(): Promise<void> {
  if (HOME !== ROOT) await import("../tools/data/make");
}
