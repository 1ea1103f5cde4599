import { copyFileSync, existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { lockFolder } from "../../desktop/browser/instance-lock";
import type { BUNDLES } from "./bundle";
import { PROGRAM, ROOT } from "./folders";
import { stateOf } from "./sources";

interface Part {
  readonly name: string;
  /** Holds this part alone: files that its build no longer writes are removed from there. */
  readonly folder: keyof typeof BUNDLES;
  /** Files and folders it is made from. */
  readonly sources: readonly string[];
}

const EVERYWHERE = ["shared", "build/data", "package-lock.json", "tools/build"];

const PARTS: readonly Part[] = [
  { name: "pages", folder: "renderer", sources: ["src", ...EVERYWHERE] },
  { name: "main process", folder: "main", sources: ["main", "desktop", ...EVERYWHERE] },
];

/** Makes the sample data and builds the program, both only where something changed. */
export async function buildProgram(): Promise<void> {
  await alone(async () => {
    await import("../data/make");
    // The picture that Electron's windows show in the taskbar.
    mkdirSync(join(PROGRAM, "build-resources"), { recursive: true });
    copyFileSync(
      join(PROGRAM, "data/page-pictures/icon.png"),
      join(PROGRAM, "build-resources/icon.png"),
    );
    for (const part of PARTS) {
      const stamp = join(PROGRAM, "stamps", part.name);
      const state = stateOf(part.sources.map(source => join(ROOT, source)));
      if (existsSync(stamp) && readFileSync(stamp, "utf8") === state) continue;
      console.log(`Building the ${part.name} …`);
      // The bundler takes long to load, and mostly nothing has changed.
      const { BUNDLES, buildInto } = await import("./bundle");
      await buildInto(join(PROGRAM, part.folder), BUNDLES[part.folder]);
      mkdirSync(dirname(stamp), { recursive: true });
      writeFileSync(stamp, state);
    }
  });
}

/** Several builds may be asked for at once; each finds what the one before it made. */
async function alone(work: () => Promise<void>): Promise<void> {
  let lock = await lockFolder(PROGRAM);
  while (!lock) {
    await sleep(100);
    lock = await lockFolder(PROGRAM);
  }
  try {
    await work();
  } finally {
    lock.close();
  }
}
