import { createHash } from "node:crypto";
import { existsSync } from "node:fs";
import { cp, mkdir, readdir, readFile, rename, rm, stat, writeFile } from "node:fs/promises";
import { dirname, join, relative, sep } from "node:path";
import { importedFiles } from "./imported-files";

/** Makes some files, as long as they can change. */
export interface Task {
  readonly name: string;
  /** The files and folders that the outcome depends on, with whatever a module imports. */
  readonly sources: readonly string[];
  /** Writes the files into an empty folder. */
  make(folder: string): void | Promise<void>;
}

export interface Folders {
  /** Where the files go. */
  readonly made: string;
  /** Files to copy; each takes the place of a made one. */
  readonly handWritten: string;
}

/** What a task made from which sources: while both stand, it need not run again. */
interface Stamp {
  readonly sources: string;
  readonly files: readonly string[];
}

/** Runs the tasks whose sources changed. Answers the names of those that failed. */
export async function makeChanged(
  tasks: readonly Task[],
  { made, handWritten }: Folders,
  log: (line: string) => void = () => {},
): Promise<string[]> {
  await mkdir(made, { recursive: true });
  const copy: Task = {
    name: "hand-written",
    sources: [handWritten],
    make: folder => cp(handWritten, folder, { recursive: true }),
  };
  const isHandWritten = (file: string) => existsSync(join(handWritten, file));
  const run = async (task: Task, ships: (file: string) => boolean) => {
    try {
      await runIfChanged(task, made, ships, log);
      return [];
    } catch (error) {
      log(`${task.name} failed: ${error instanceof Error ? error.stack : error}`);
      return [task.name];
    }
  };
  // Copies come first: a made file that lost its hand-written twin is then missed, and made again.
  const copied = await run(copy, () => true);
  const others = await Promise.all(tasks.map(task => run(task, file => !isHandWritten(file))));
  return [copied, ...others].flat();
}

async function runIfChanged(
  task: Task,
  made: string,
  ships: (file: string) => boolean,
  log: (line: string) => void,
): Promise<void> {
  const stampPath = join(`${made}-stamps`, `${task.name}.json`);
  const before = await readStamp(stampPath);
  const sources = await fingerprint(task.sources);
  const stands = before?.files.every(file => existsSync(join(made, file)));
  if (stands && before?.sources === sources) return;

  const start = performance.now();
  // Several runs may do this at once: each works aside and moves whole files into place.
  const folder = `${made}-${process.pid}-${task.name}`;
  try {
    await mkdir(folder, { recursive: true });
    await task.make(folder);
    const files = await filesUnder(folder);
    for (const file of files.filter(ships)) await replace(join(made, file), join(folder, file));
    const gone = before?.files.filter(file => ships(file) && !files.includes(file)) ?? [];
    for (const file of gone) await rm(join(made, file), { force: true });
    await writeStamp(stampPath, { sources, files });
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    log(`${task.name}: ${files.length} ${files.length === 1 ? "file" : "files"}, ${seconds} s`);
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}

async function replace(path: string, by: string): Promise<void> {
  // An untouched file keeps its date, and the development server its page.
  if (existsSync(path) && (await readFile(path)).equals(await readFile(by))) return;
  await mkdir(dirname(path), { recursive: true });
  await rename(by, path);
}

async function readStamp(path: string): Promise<Stamp | null> {
  try {
    return JSON.parse(await readFile(path, "utf8")) as Stamp;
  } catch {
    return null;
  }
}

async function writeStamp(path: string, stamp: Stamp): Promise<void> {
  await mkdir(dirname(path), { recursive: true });
  const unfinished = `${path}.${process.pid}`;
  await writeFile(unfinished, JSON.stringify(stamp));
  await rename(unfinished, path);
}

/** A text that changes whenever a source does. */
async function fingerprint(sources: readonly string[]): Promise<string> {
  const hash = createHash("sha256");
  for (const source of sources) {
    const isFolder = (await stat(source)).isDirectory();
    const files = isFolder
      ? (await filesUnder(source)).map(file => join(source, file))
      : await importedFiles(source);
    for (const file of files) {
      hash.update(`${relative(source, file)}\n`).update(await readFile(file));
    }
  }
  return hash.digest("hex");
}

/** The paths of a folder's files, seen from it and sorted. */
async function filesUnder(folder: string): Promise<string[]> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true });
  return entries
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)).split(sep).join("/"))
    .sort();
}
