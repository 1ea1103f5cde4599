import { join } from "node:path";
import react from "@vitejs/plugin-react";
import type { InlineConfig, Plugin } from "vite";
import { CONTENT_POLICY } from "../../src/content-policy";
import { DATA, ROOT, SCRATCH } from "./folders";

/** The oldest Chromium that runs the pages. */
export const PAGE_TARGET = "chrome140";

/** Tables are read as text, which takes a third of the time that the same rows take as code. */
export const TABLES_AS_TEXT: InlineConfig["json"] = { stringify: true, namedExports: false };

/** `package.json` says the same, but for the program that tests have of their own. */
export const DATA_ALIAS = { "#data": DATA };

/** The program's pages: built into `build/renderer`, or served while a developer works on them. */
export const PAGES: InlineConfig = {
  configFile: false,
  root: join(ROOT, "src"),
  // The program opens its pages as files.
  base: "./",
  cacheDir: join(SCRATCH, "vite"),
  plugins: [react(), contentPolicy()],
  json: TABLES_AS_TEXT,
  resolve: { alias: DATA_ALIAS },
  server: { host: "127.0.0.1", fs: { allow: [ROOT] } },
  build: { target: PAGE_TARGET, chunkSizeWarningLimit: Number.POSITIVE_INFINITY },
};

/** Shuts built pages in. The development server needs scripts and connections of its own. */
function contentPolicy(): Plugin {
  return {
    name: "content-policy",
    apply: "build",
    transformIndexHtml: () => [
      {
        tag: "meta",
        attrs: { "http-equiv": "Content-Security-Policy", content: CONTENT_POLICY },
        injectTo: "head-prepend",
      },
    ],
  };
}
