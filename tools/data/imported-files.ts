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
    if (!/^\.tsx?$/.test(extname(file))) return;
    for (const [, specifier] of readFileSync(file, "utf8").matchAll(RELATIVE_PATH)) {
      const imported = existing(resolve(dirname(file), specifier as string));
      if (imported) visit(imported);
    }
  };
  visit(path);
  return [...found].sort();
}

function existing(path: string): string | undefined {
  const paths = ["", ".ts", ".tsx", "/index.ts"].map(ending => path + ending);
  return paths.find(it => statSync(it, { throwIfNoEntry: false })?.isFile());
}
