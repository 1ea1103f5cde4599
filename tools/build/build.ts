import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from "node:fs";
import { dirname, join, resolve } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { lockFolder } from "../../desktop/browser/instance-lock";
import { PRODUCT_NAME } from "../../shared/constants";
import type { BUNDLES } from "./bundle";
import { DATA, HOME, PROGRAM, ROOT } from "./folders";
import { packedFiles } from "./packed";
import { stateOf } from "./sources";

interface Part {
  readonly name: string;
  /** Holds this part alone: files that its build no longer writes are removed from there. */
  readonly folder: keyof typeof BUNDLES;
  /** Files and folders it is made from. */
  readonly sources: readonly string[];
}

const EVERYWHERE = ["shared", DATA, "package-lock.json", "tools/build"];

const PARTS: readonly Part[] = [
  { name: "pages", folder: "renderer", sources: ["src", ...EVERYWHERE] },
  { name: "main process", folder: "main", sources: ["main", "desktop", ...EVERYWHERE] },
];

/** All that the folder holds. */
const MADE = ["build-resources", "data", "main", "package.json", "renderer"];

/**
 * Makes the sample data and builds the program, both only where something changed. Afterwards a packer
 * finds the application in the folder.
 */
export async function buildProgram(): Promise<void> {
  await alone(async () => {
    await import("../data/make");
    // The picture that Electron's windows show in the taskbar.
    mkdirSync(join(PROGRAM, "build-resources"), { recursive: true });
    copyFileSync(join(DATA, "page-pictures/icon.png"), join(PROGRAM, "build-resources/icon.png"));
    for (const { name, folder, sources } of PARTS) {
      await whenChanged(name, sources, join(PROGRAM, folder), async place => {
        console.log(`Building the ${name} …`);
        // The bundler takes long to load, and mostly nothing has changed.
        const { BUNDLES, buildInto } = await import("./bundle");
        await buildInto(place, BUNDLES[folder]);
      });
    }
    const read = ["package.json", join(PROGRAM, "main"), join(PROGRAM, "renderer"), "tools/build"];
    await whenChanged("package file", read, join(PROGRAM, "package.json"), writePackageFile);
    for (const name of readdirSync(PROGRAM)) {
      if (!MADE.includes(name)) rmSync(join(PROGRAM, name), { recursive: true, force: true });
    }
  });
}

async function whenChanged(
  name: string,
  sources: readonly string[],
  place: string,
  make: (place: string) => void | Promise<void>,
): Promise<void> {
  const stamp = join(HOME, "scratch/stamps", name);
  const state = stateOf(sources.map(source => resolve(ROOT, source)));
  const stands = existsSync(place) && existsSync(stamp);
  if (stands && readFileSync(stamp, "utf8") === state) return;
  await make(place);
  mkdirSync(dirname(stamp), { recursive: true });
  writeFileSync(stamp, state);
}

/** What Electron reads of the application, and its packer. */
function writePackageFile(path: string): void {
  const { name, version } = JSON.parse(readFileSync(join(ROOT, "package.json"), "utf8"));
  // Electron waits for a main module, but not for a script: it would be ready too early.
  const main = { type: "module", main: "main/electron.js" };
  const about = {
    name,
    productName: PRODUCT_NAME,
    version,
    ...main,
    build: { files: packedFiles() },
  };
  const text = JSON.stringify(about, null, 2);
  // A program that starts at this moment reads it.
  if (!existsSync(path) || readFileSync(path, "utf8") !== text) writeFileSync(path, text);
}

/** Several builds may be asked for at once; each finds what the one before it made. */
async function alone(work: () => Promise<void>): Promise<void> {
  let lock = await lockFolder(PROGRAM);
  while (typeof lock === "string") {
    await sleep(100);
    lock = await lockFolder(PROGRAM);
  }
  try {
    await work();
  } finally {
    lock.close();
  }
}
