import { mkdirSync, readdirSync, renameSync, rmSync, statSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import type { Rolldown } from "vite";

type Output = Rolldown.RolldownOutput["output"][number];

const KEPT_MS = 24 * 60 * 60 * 1000;

/**
 * Writes a build beside running programs that read an older one: each file is
 * replaced whole, the entries last, and parts that older entries name stay a day.
 */
export function writeOutputs(folder: string, files: readonly Output[]): void {
  const isEntry = (name: string) => !/-[\w-]{8}\.\w+$/.test(name);
  const sorted = files.toSorted((a, b) => +isEntry(a.fileName) - +isEntry(b.fileName));
  for (const file of sorted) {
    const path = join(folder, file.fileName);
    mkdirSync(dirname(path), { recursive: true });
    const part = `${path}.${process.pid}.part`;
    writeFileSync(part, file.type === "chunk" ? file.code : file.source);
    renameSync(part, path);
  }
}

export function removeOldOutputs(folder: string): void {
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    const path = join(entry.parentPath, entry.name);
    if (entry.isFile() && Date.now() - statSync(path).mtimeMs > KEPT_MS) rmSync(path);
  }
}
