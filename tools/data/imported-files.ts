import { readFile, stat } from "node:fs/promises";
import { dirname, extname, resolve } from "node:path";

/** `import`, `export … from`, and `new URL("./table.md", import.meta.url)` for a file to read. */
const RELATIVE_PATH = /\b(?:from|import|new URL)\s*\(?\s*["'](\.[^"']*)["']/g;

/** A file and, when it is a module, every file that it names by a relative path. */
export async function importedFiles(path: string): Promise<string[]> {
  const found = new Set<string>();
  const visit = async (file: string): Promise<void> => {
    if (found.has(file)) return;
    found.add(file);
    if (!/^\.tsx?$/.test(extname(file))) return;
    const text = await readFile(file, "utf8");
    for (const [, specifier] of text.matchAll(RELATIVE_PATH)) {
      const imported = await existing(resolve(dirname(file), specifier as string));
      if (imported) await visit(imported);
    }
  };
  await visit(path);
  return [...found].sort();
}

async function existing(path: string): Promise<string | null> {
  for (const ending of ["", ".ts", ".tsx", "/index.ts"]) {
    const found = await stat(path + ending).catch(() => null);
    if (found?.isFile()) return path + ending;
  }
  return null;
}
