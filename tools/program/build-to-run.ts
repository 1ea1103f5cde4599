import { buildProgram } from "../build/build";
import { requireBrowser, spawnOnBrowser } from "./spawn";
import { desktopFor } from "./start";

/** Builds what changed, for a tool that then runs the program with such words. */
export async function buildToRun(words: readonly string[] = ["--headless"]): Promise<void> {
  // A first build takes minutes, and without a browser they would be for nothing.
  if (desktopFor(words) === spawnOnBrowser) requireBrowser();
  await buildProgram();
}
