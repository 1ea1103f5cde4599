import { build, type InlineConfig, type Plugin, type Rolldown } from "vite";
import { ROOT } from "./folders";
import { removeOldOutputs, writeOutputs } from "./outputs";
import { DATA_ALIAS, PAGE_TARGET, PAGES, TABLES_AS_TEXT } from "./pages";

/** How each folder of the built program is made. */
export const BUNDLES = {
  renderer: [PAGES],
  main: [
    nodeCode({ browser: "main/browser.ts", electron: "main/electron.ts" }),
    // The bridge as each desktop gives it to its pages.
    pageCode("desktop/browser/page.ts", "iife", "page.js"),
    {
      ...pageCode("desktop/electron/preload.ts", "cjs", "preload.cjs"),
      plugins: [modulesAsFunctions()],
    },
  ],
} satisfies Readonly<Record<string, readonly InlineConfig[]>>;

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

/** Code for Node or Electron with every package that it uses, since none is packed. */
export function nodeCode(input: Readonly<Record<string, string>>): InlineConfig {
  return {
    configFile: false,
    root: ROOT,
    json: TABLES_AS_TEXT,
    resolve: { alias: DATA_ALIAS },
    ssr: { noExternal: true, external: ["electron"] },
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
