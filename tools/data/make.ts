/**
 * Makes the sample game data and the pictures that the program reads from `build/data/`:
 *
 *     npx tsx tools/data/make.ts
 *
 * Files that somebody puts into `data/` are copied there, and win over made ones of the same name.
 *
 * To make a new file, write a module here or in a folder beside this file that exports
 * `make(folder)`, and list it below. `make` writes its files into the folder it is given, laid out as
 * in `build/data/`. It runs when the module, anything it imports or one of its `sources` changed, so
 * it may depend on nothing else: no clock, no chance without a fixed seed, no file of `build/data/`
 * but its `tables`.
 */
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import type { ChunkName } from "../../shared/database/chunks";
import { MAP_ZONES } from "../../shared/map/zones";
import { DATA, HOME, ROOT } from "../build/folders";
import { filesUnder, madeFiles, makeChanged, type Task } from "./make-changed";
import { shipped } from "./shipped";
import { Slip } from "./tables";

interface Step {
  /** The module's path from here, without extension. */
  readonly module: string;
  /** Files and folders that it reads without naming them in an import or a `new URL`. */
  readonly sources?: readonly string[];
  /** Tables of `build/data/` that it reads by `shipped`: whoever puts others there changes it, too. */
  readonly tables?: readonly string[];
}

/** The module that makes each section's file of the database tab. */
const CHUNKS: Readonly<Record<ChunkName, string>> = {
  titles: "database/titles",
  pets: "database/pets",
  npcs: "database/npcs",
  nightmare: "database/nightmare",
  awakening: "database/awakening",
  dungeons: "database/dungeons",
  gathering: "database/gathering",
  wings: "database/wings",
  skins: "database/skins",
  quests: "database/quests",
  passes: "database/passes",
  lore: "database/lore",
  store: "database/store",
  achievements: "database/achievements",
  shops: "database/shops",
  legion: "database/legion",
  "lore-index": "database/lore-index",
  "world-objects": "made-of-tables",
};

const MADE_OF_TABLES: Step = {
  module: "made-of-tables",
  tables: [
    ...MAP_ZONES.map(zone => `map/rows/${zone}.json`),
    "classes.json",
    "daevanion-boards.json",
  ],
};

const STEPS: readonly Step[] = [
  { module: "origin" },
  { module: "checklist" },
  { module: "timers" },
  { module: "marker-icons" },
  { module: "releases" },
  { module: "skills" },
  { module: "skill-pictures", sources: ["tools/data/art/skills"] },
  { module: "npcs" },
  { module: "boards" },
  { module: "builds" },
  { module: "monster-pictures" },
  { module: "map-pictures" },
  { module: "item-pictures", sources: ["tools/data/art/rewards"] },
  { module: "ware-pictures" },
  { module: "look-pictures" },
  { module: "honour-pictures" },
  { module: "pet-pictures" },
  { module: "boss-pictures" },
  { module: "art", sources: ["tools/data/art"] },
  { module: "icons", sources: ["tools/data/art/board", "tools/data/art/map"] },
  {
    module: "event-pictures",
    sources: ["tools/data/art/events", "tools/data/art/tasks", "tools/data/art/rewards"],
  },
  { module: "maps" },
  { module: "database/items" },
  { module: "database/arcana-sets" },
  { module: "database/recipes" },
  { module: "database/drops" },
  { module: "map" },
  ...Object.values(CHUNKS)
    .filter(module => module !== MADE_OF_TABLES.module)
    .map(module => ({ module })),
  MADE_OF_TABLES,
];

function taskOf({ module, sources = [], tables }: Step): Task {
  const path = join(import.meta.dirname, `${module}.ts`);
  // Loaded only when needed: a run that changes nothing stays short.
  const load = () => import(pathToFileURL(path).href) as Promise<Pick<Task, "make">>;
  return {
    name: module.replaceAll("/", "-"),
    sources: [path, ...sources.map(source => join(ROOT, source))],
    load,
    ...(tables && { tables }),
    make: async folder => (await load()).make(folder),
  };
}

const handWritten = join(HOME, "data");
const folders = { made: DATA, aside: join(HOME, "scratch/data"), handWritten };
const tasks = STEPS.map(taskOf);
const failed = await makeChanged(tasks, folders, line => console.log(line), {
  // A table that fitted may not fit the program's next version.
  sources: ["hand-written.ts", "shipped-tables.ts"].map(file => join(import.meta.dirname, file)),
  async run() {
    const { slipsOfTables } = await import("./hand-written");
    const slips = slipsOfTables(handWritten);
    if (slips.length > 0) throw new Slip(`\n${slips.join("\n")}`);
  },
});
if (failed.length > 0) endWith([`The data can't be made: ${failed.join(", ")} failed.`]);

const own = await filesUnder(handWritten);
if (own.length > 0) {
  const { missingInTables, unreadFiles } = await import("./hand-written-names");
  const unread = unreadFiles(handWritten, own, await madeFiles(tasks, folders));
  if (unread.length > 0) endWith(unread);
  const missing = missingInTables(handWritten, own, shipped);
  if (missing.length > 0) {
    const about = "Some tables name what no other has. Pages show a placeholder for it:";
    console.log([about, ...missing].join("\n"));
  }
}

/** Whoever builds the program mustn't go on with the data of another day. */
function endWith(reasons: readonly string[]): never {
  console.error(reasons.join("\n"));
  process.exit(1);
}
