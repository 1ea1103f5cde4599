/*
 * Fails when a module that just one tab or the shell needs lies outside that folder. Loading the
 * file builds a map from each imported module to the files that import it. The test then climbs
 * from each module through its readers until it meets a screen, the shell or a file at the top.
 */
import { readdirSync } from "node:fs";
import { join, relative, sep } from "node:path";
import { expect, test } from "vitest";
import { importsOf } from "../tools/data/imported-files";

/** Who imports a module of the pages. */
const readers = new Map<string, string[]>();
for (const file of readdirSync(import.meta.dirname, { recursive: true, encoding: "utf8" })) {
  // Tests don't count as readers: one lying elsewhere would add a room that no page needs.
  if (!/\.(tsx?|css)$/.test(file) || file.includes(".test.")) continue;
  for (const imported of importsOf(join(import.meta.dirname, file))) {
    const module = relative(import.meta.dirname, imported);
    readers.set(module, [...(readers.get(module) ?? []), file]);
  }
}

/** Where a module is needed in the end: "dps" for a tab, "shell" for the frame, "" for every page. */
function rooms(module: string, seen = new Set<string>()): string[] {
  // Modules that import each other would otherwise be climbed without end.
  if (seen.has(module)) return [];
  seen.add(module);
  const [folder, tab] = module.split(sep);
  if (!tab) return [""];
  if (folder === "shell") return [folder];
  if (folder === "screens") return [tab];
  return (readers.get(module) ?? []).flatMap(reader => rooms(reader, seen));
}

test("what a single tab needs lies in that tab's folder", () => {
  const misplaced = [...readers.keys()].flatMap(module => {
    const [folder = "", name] = module.split(sep);
    const needed = new Set(rooms(module));
    const isAtHome = !name || ["..", "screens", "shell"].includes(folder);
    // Two rooms, as "dps" and "shell", leave a module free to lie anywhere, and so does none at
    // all.
    return isAtHome || needed.size !== 1 || needed.has("") ? [] : `${module}: ${[...needed]}`;
  });
  expect(misplaced).toEqual([]);
});
