import { copyFileSync, existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { build, type InlineConfig, type Plugin, type Rolldown } from "vite";
import { lockFolder } from "../../desktop/browser/instance-lock";
import { PROGRAM, ROOT } from "./folders";
import { removeOldOutputs, writeOutputs } from "./outputs";
import { PAGE_TARGET, PAGES } from "./pages";
import { stateOf } from "./sources";

interface Part {
  readonly name: string;
  /** Holds this part alone: files that its build no longer writes are removed from there. */
  readonly folder: string;
  /** Files and folders it is made from. */
  readonly sources: readonly string[];
  readonly configs: readonly InlineConfig[];
}

const EVERYWHERE = ["shared", "build/data", "package-lock.json", "tools/build"];

const PARTS: readonly Part[] = [
  { name: "pages", folder: "renderer", sources: ["src", ...EVERYWHERE], configs: [PAGES] },
  {
    name: "main process",
    folder: "main",
    sources: ["main", "desktop", ...EVERYWHERE],
    configs: [
      nodeCode({ browser: "main/browser.ts", electron: "main/electron.ts" }),
      // The bridge as each desktop gives it to its pages.
      pageCode("desktop/browser/page.ts", "iife", "page.js"),
      {
        ...pageCode("desktop/electron/preload.ts", "cjs", "preload.cjs"),
        plugins: [modulesAsFunctions()],
      },
    ],
  },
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
      await buildInto(join(PROGRAM, part.folder), part.configs);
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

export async function buildInto(folder: string, configs: readonly InlineConfig[]): Promise<void> {
  const { NODE_ENV } = process.env;
  // A test run has "test" here, which would put the slow development kind of React into the pages.
  process.env.NODE_ENV = "production";
  const outputs = await Promise.all(configs.map(buildOutput));
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
  else process.env.NODE_ENV = NODE_ENV;
  writeOutputs(folder, outputs.flat());
  removeOldOutputs(folder);
}

async function buildOutput(config: InlineConfig) {
  const built = await build({
    ...config,
    logLevel: "warn",
    build: { ...config.build, write: false },
  });
  const [{ output }] = [built].flat() as [Rolldown.RolldownOutput];
  return output;
}

/** Code for Node, which finds the packages it uses by itself. */
export function nodeCode(input: Readonly<Record<string, string>>): InlineConfig {
  return {
    configFile: false,
    root: ROOT,
    ssr: { noExternal: true, external: ["electron", "electron-updater"] },
    build: {
      ssr: true,
      target: "node20",
      minify: false,
      rolldownOptions: { input, output: { chunkFileNames: "[name]-[hash].js" } },
    },
  };
}

/** Code that runs in a page before the page's own, in one file. */
function pageCode(input: string, format: "iife" | "cjs", file: string): InlineConfig {
  return {
    configFile: false,
    root: ROOT,
    build: {
      target: PAGE_TARGET,
      modulePreload: false,
      rolldownOptions: { input, external: ["electron"], output: { format, entryFileNames: file } },
    },
  };
}

/**
 * `import install from "./page?function"` gives the module's `install` as a function that uses nothing
 * from outside itself, so that it can be sent to another world as text.
 */
function modulesAsFunctions(): Plugin {
  const ending = "?function";
  return {
    name: "modules-as-functions",
    async load(id) {
      if (!id.endsWith(ending)) return null;
      const [{ code }] = await buildOutput({
        configFile: false,
        root: ROOT,
        build: {
          target: PAGE_TARGET,
          lib: { entry: id.slice(0, -ending.length), formats: ["iife"], name: "page" },
        },
      });
      return `export default function (...given) { ${code}; page.install(...given); }`;
    },
  };
}
