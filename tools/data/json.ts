import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";

/**
 * Writes a data file with one row a line, so that two versions compare well.
 * `depth` says how many levels of lists and records lie around the rows.
 */
export function writeJson(folder: string, file: string, value: unknown, depth = 1): void {
  const path = join(folder, file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, `${linesOf(value, depth)}\n`);
}

function linesOf(value: unknown, depth: number): string {
  if (depth === 0 || typeof value !== "object" || value === null) return JSON.stringify(value);
  if (Array.isArray(value)) {
    return `[\n${value.map(item => linesOf(item, depth - 1)).join(",\n")}\n]`;
  }
  const fields = Object.entries(value).map(
    ([key, field]) => `${JSON.stringify(key)}:${linesOf(field, depth - 1)}`,
  );
  return `{\n${fields.join(",\n")}\n}`;
}
