/**
 * Makes the sample game data and the pictures that the program reads from `build/data/`:
 *
 *     npx tsx tools/data/make.ts
 *
 * Hand-written files of `data/` are copied there, and win over made ones of the same name.
 *
 * To make a new file, write a module beside this one that exports `make(folder)`, and list it here.
 * `make` writes its files into the folder it is given, laid out as in `build/data/`. It runs when
 * the module, anything it imports or one of its `sources` changed, so it may depend on nothing
 * else: no clock, no chance without a fixed seed, no file of `build/data/`.
 */
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { makeChanged, type Task } from "./make-changed";

interface Step {
  /** The module's name, without extension. */
  readonly module: string;
  /** Files and folders that it reads without naming them in an import or a `new URL`. */
  readonly sources?: readonly string[];
}

const STEPS: readonly Step[] = [
  { module: "origin" },
  { module: "skills" },
  { module: "npcs" },
  { module: "boards" },
  { module: "monster-pictures" },
  { module: "art", sources: ["tools/data/art"] },
  { module: "icons", sources: ["tools/data/art/board", "tools/data/art/map"] },
  { module: "event-pictures", sources: ["tools/data/art/events", "tools/data/art/rewards"] },
];

const ROOT = resolve(import.meta.dirname, "../..");

function taskOf({ module, sources = [] }: Step): Task {
  const path = join(import.meta.dirname, `${module}.ts`);
  return {
    name: module,
    sources: [path, ...sources.map(source => join(ROOT, source))],
    async make(folder) {
      // Loaded only when needed: a run that changes nothing stays short.
      const loaded = (await import(pathToFileURL(path).href)) as Pick<Task, "make">;
      await loaded.make(folder);
    },
  };
}

const failed = await makeChanged(
  STEPS.map(taskOf),
  { made: join(ROOT, "build/data"), handWritten: join(ROOT, "data") },
  line => console.log(line),
);
if (failed.length > 0) process.exitCode = 1;
