import { spawn } from "node:child_process";
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { commonSwitches } from "../../desktop/browser/browser-process";
import { findBrowser } from "../../desktop/browser/find-browser";
import type { Spawn } from "./spawn";

/** Starts the program's browser on a page without content, which lies in the folder. */
export function emptyPageIn(folder: string): Spawn {
  const document = join(folder, "empty.html");
  // Without a bridge it would never count as started.
  writeFileSync(document, "<!doctype html><title>Empty</title><script>vael = null</script>.");
  const address = `${pathToFileURL(document)}#/`;
  return function spawnEmptyPage(words, options) {
    const switches = commonSwitches({ profile: join(folder, "empty"), headless: true });
    const all = [...switches, ...words, `--app=${address}`];
    const browser = spawn(findBrowser() as string, all, options);
    // It doesn't hear that a tool lets go of it.
    return browser.on("disconnect", () => browser.kill());
  };
}
