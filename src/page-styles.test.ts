import { readdirSync, readFileSync } from "node:fs";
import { join, relative } from "node:path";
import { expect, test } from "vitest";
import { importsOf } from "../tools/data/imported-files";

/** What comes with a module at once; types bring nothing along. */
const AT_ONCE = /^(?:import|export)\s(?!type\b)[^;"]*"(\.[^"]+)"/gm;
const LATER = /\bimport\(\s*"(\.[^"]+)"/g;

/** `className="…"`, `className={…}` and a default such as `className = "btn"`. */
const CLASS_NAMES = /[cC]lassName\s*=\s*(?:"[^"]*"|\{.*?\}(?=[\s/>]))/g;

/** A module and all that comes with it. */
function partOf(entry: string, found = new Set<string>()): Set<string> {
  if (found.has(entry)) return found;
  found.add(entry);
  if (entry.endsWith(".css")) for (const file of importsOf(entry)) partOf(file, found);
  if (/\.tsx?$/.test(entry)) for (const file of importsOf(entry, AT_ONCE)) partOf(file, found);
  return found;
}

/** The classes that have a look of their own, not only one within some page. */
function styledIn(files: Iterable<string>): Set<string> {
  const sheets = [...files].filter(file => file.endsWith(".css"));
  return new Set(
    sheets.flatMap(file => readFileSync(file, "utf8").match(/(?<=^\.)[a-z][\w-]+/gm) ?? []),
  );
}

test("every page brings the styles of all that it shows, whatever was open before it", () => {
  const here = import.meta.dirname;
  const files = readdirSync(here, { recursive: true, encoding: "utf8" });
  const styled = styledIn(files.map(file => join(here, file)));
  const bare = new Set<string>();

  function visit(entry: string, before: ReadonlySet<string>, road: readonly string[]) {
    if (road.includes(entry)) return;
    const part = partOf(entry);
    const there = new Set([...before, ...styledIn(part)]);
    for (const file of part) {
      if (!/\.tsx?$/.test(file)) continue;
      for (const later of importsOf(file, LATER)) visit(later, there, [...road, entry]);
      if (!file.endsWith("x")) continue;
      for (const [given] of readFileSync(file, "utf8").matchAll(CLASS_NAMES)) {
        const bareOnes = given
          .match(/[a-z][\w-]+/g)
          ?.filter(it => styled.has(it) && !there.has(it));
        for (const name of bareOnes ?? []) bare.add(`${relative(here, file)}: ${name}`);
      }
    }
  }
  visit(join(here, "main.tsx"), new Set(), []);
  expect([...bare].sort()).toEqual([]);
});
