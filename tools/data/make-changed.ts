import { createHash } from "node:crypto";
import { existsSync, readFileSync, statSync } from "node:fs";
import { cp, mkdir, readdir, readFile, rename, rm, writeFile } from "node:fs/promises";
import { basename, dirname, join, relative, sep } from "node:path";
import { isRunning } from "../../desktop/browser/is-running";
import { importedFiles } from "./imported-files";
import { readText } from "./text-file";

/** Makes some files, as long as they can change. */
export interface Task {
  readonly name: string;
  /** The files and folders that the outcome depends on, with whatever a module imports. */
  readonly sources: readonly string[];
  /** Tables that it is made from, as they ship: it waits until they are there. */
  readonly tables?: readonly string[];
  /** Reads what `make` is written in. All are read before any is made: work would hold that up. */
  load?(): Promise<unknown>;
  /** Writes the files into an empty folder. */
  make(folder: string): void | Promise<void>;
}

export interface Folders {
  /** Where the files go. */
  readonly made: string;
  /** Begins the paths of what only this maker reads: its stamps and its unfinished work. */
  readonly aside: string;
  /** Files to copy, if there are any; each takes the place of a made one. */
  readonly handWritten: string;
}

/** Fails while the hand-written files can't be used: then none is copied. */
export interface Check {
  /** What it depends on besides them. */
  readonly sources: readonly string[];
  run(): Promise<void>;
}

/** What a task made from which sources: while both stand, it need not run again. */
interface Stamp {
  readonly sources: string;
  readonly files: readonly string[];
}

/** Runs the tasks whose sources changed. Answers the names of those that failed. */
export async function makeChanged(
  tasks: readonly Task[],
  folders: Folders,
  log: (line: string) => void = () => {},
  check?: Check,
): Promise<string[]> {
  const { made, aside, handWritten } = folders;
  await mkdir(handWritten, { recursive: true });
  await mkdir(made, { recursive: true });
  await mkdir(dirname(aside), { recursive: true });
  await removeAbandoned(aside);
  const copy: Task = {
    name: "hand-written",
    sources: [handWritten, ...(check?.sources ?? [])],
    async make(folder) {
      await check?.run();
      await cp(handWritten, folder, { recursive: true });
      // Bundler, program and tools read tables as they ship.
      const tables = (await filesUnder(folder)).filter(file => file.endsWith(".json"));
      for (const file of tables) await writeFile(join(folder, file), readText(join(folder, file)));
    },
  };
  const run = async (tasks: readonly Task[], ships: (file: string) => boolean) => {
    const changes = (await Promise.all(tasks.map(task => changeOf(task, folders)))).flat();
    if (changes.length > 1) log(`Making ${changes.length} parts of the data …`);
    // What fails here fails again, and is told, when it is made.
    await Promise.allSettled(changes.map(({ task }) => task.load?.()));
    const failed = changes.map(async change => {
      try {
        await makeAnew(change, folders, ships, log);
        return [];
      } catch (error) {
        const { name } = change.task;
        log(`${name} failed: ${error instanceof Error ? error.stack : error}`);
        return [name];
      }
    });
    return (await Promise.all(failed)).flat();
  };
  // Copies come first: a made file that lost its hand-written twin is then missed, and made again.
  const copied = await run([copy], () => true);
  const ships = (file: string) => !existsSync(join(handWritten, file));
  const plain = tasks.filter(({ tables }) => !tables);
  const failed = [...copied, ...(await run(plain, ships))];
  if (failed.length > 0) return failed;
  const madeOfTables = tasks.flatMap(({ tables, ...task }) =>
    tables ? { ...task, sources: [...task.sources, ...tables.map(file => join(made, file))] } : [],
  );
  return run(madeOfTables, ships);
}

/** All files that tasks have made, whether they ship or not. */
export async function madeFiles(tasks: readonly Task[], { aside }: Folders): Promise<Set<string>> {
  const stamps = await Promise.all(tasks.map(task => readStamp(stampPath(task, aside))));
  return new Set(stamps.flatMap(stamp => stamp?.files ?? []));
}

/** A task that has to run. */
interface Change {
  readonly task: Task;
  readonly before: Stamp | null;
  readonly sources: string;
}

/** None while everything that the task made still stands. */
async function changeOf(task: Task, { made, aside }: Folders): Promise<Change[]> {
  const before = await readStamp(stampPath(task, aside));
  const sources = await fingerprint(task.sources);
  const stands = before?.files.every(file => existsSync(join(made, file)));
  return stands && before?.sources === sources ? [] : [{ task, before, sources }];
}

const stampPath = (task: Task, aside: string) => join(`${aside}-stamps`, `${task.name}.json`);

async function makeAnew(
  { task, before, sources }: Change,
  { made, aside }: Folders,
  ships: (file: string) => boolean,
  log: (line: string) => void,
): Promise<void> {
  const start = performance.now();
  // Several runs may do this at once: each works aside and moves whole files into place.
  const folder = `${aside}-${process.pid}-${task.name}`;
  try {
    await mkdir(folder, { recursive: true });
    await task.make(folder);
    const files = await filesUnder(folder);
    const gone = before?.files.filter(file => !files.includes(file)) ?? [];
    const stamp = stampPath(task, aside);
    // An interruption would leave new files among old ones: until the end they suit no sources.
    await writeStamp(stamp, { sources: "unfinished", files: [...files, ...gone] });
    for (const file of files.filter(ships)) await replace(join(made, file), join(folder, file));
    for (const file of gone.filter(ships)) await rm(join(made, file), { force: true });
    await writeStamp(stamp, { sources, files });
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    log(`${task.name}: ${files.length} ${files.length === 1 ? "file" : "files"}, ${seconds} s`);
  } finally {
    // After a failure the rest of the step may still be writing.
    await rm(folder, { recursive: true, force: true, maxRetries: 9 });
  }
}

/** A run that was ended from outside leaves the folders that it worked in. */
async function removeAbandoned(aside: string): Promise<void> {
  const ofRun = new RegExp(`^${basename(aside)}-(\\d+)-`);
  for (const name of await readdir(dirname(aside))) {
    const run = ofRun.exec(name)?.[1];
    if (!run || isRunning(Number(run))) continue;
    // Another run may be clearing up as well.
    await rm(join(dirname(aside), name), { recursive: true, force: true, maxRetries: 9 });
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

/**
 * A text that changes whenever a source does. Every start waits for it: without a promise for each,
 * hundreds of small files are read ten times faster.
 */
async function fingerprint(sources: readonly string[]): Promise<string> {
  const hash = createHash("sha256");
  for (const source of sources) {
    const isFolder = statSync(source).isDirectory();
    const files = isFolder
      ? (await filesUnder(source)).map(file => join(source, file))
      : importedFiles(source);
    for (const file of files) {
      hash.update(`${relative(source, file)}\n`).update(readFileSync(file));
    }
  }
  return hash.digest("hex");
}

/** The paths of a folder's files, seen from it and sorted. */
export async function filesUnder(folder: string): Promise<string[]> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true });
  return entries
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)).split(sep).join("/"))
    .sort();
}
