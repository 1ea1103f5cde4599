import { readFileSync, statSync } from "node:fs";
import { dirname, extname, resolve } from "node:path";

/** `import`, `export … from`, and `new URL("./table.md", import.meta.url)` for a file to read. */
const RELATIVE_PATH = /\b(?:from|import|new URL)\s*\(?\s*["'](\.[^"']*)["']/g;

/** A file and, when it is a module, every file that it names by a relative path. */
export function importedFiles(path: string): string[] {
  const found = new Set<string>();
  const visit = (file: string): void => {
    if (found.has(file)) return;
    found.add(file);
    if (/^\.tsx?$/.test(extname(file))) importsOf(file).forEach(visit);
  };
  visit(path);
  return [...found].sort();
}

/** The files that a module or a style sheet itself names, by all ways or by one of them. */
export function importsOf(file: string, way = RELATIVE_PATH): string[] {
  const named = readFileSync(file, "utf8").matchAll(way);
  return Array.from(named, ([, path = ""]) => existing(resolve(dirname(file), path))).filter(
    it => it !== undefined,
  );
}

function existing(path: string): string | undefined {
  const paths = ["", ".ts", ".tsx", "/index.ts"].map(ending => path + ending);
  return paths.find(it => statSync(it, { throwIfNoEntry: false })?.isFile());
}
