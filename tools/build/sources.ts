import { createHash } from "node:crypto";
import { readdirSync, statSync } from "node:fs";
import { join, relative } from "node:path";
import { ROOT } from "./folders";

/** A text that differs once any file in these places does, tests aside. */
export function stateOf(sources: readonly string[]): string {
  const hash = createHash("sha1");
  for (const file of sources.flatMap(filesOf)) {
    const { mtimeMs, size } = statSync(file);
    // A terminal may call the drive "c:" and another one "C:".
    hash.update(`${relative(ROOT, file)} ${mtimeMs} ${size}\n`);
  }
  return hash.digest("hex");
}

function filesOf(place: string): string[] {
  if (!statSync(place).isDirectory()) return [place];
  return readdirSync(place, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile() && !entry.name.includes(".test."))
    .map(entry => join(entry.parentPath, entry.name));
}
