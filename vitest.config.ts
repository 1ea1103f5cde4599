import { defineConfig } from "vitest/config";
import { DATA } from "./tools/build/folders.ts";

const COMMON = {
  setupFiles: "tests/patience.ts",
  alias: { "#data": DATA },
  // They end what hangs. A slow or busy computer is no fault.
  testTimeout: 300_000,
  hookTimeout: 300_000,
};

export default defineConfig({
  test: {
    // What a test imports is compiled once, not at each run.
    experimental: { fsModuleCache: true },
    projects: [
      {
        test: {
          ...COMMON,
          name: "unit",
          include: ["{shared,desktop,main,src,tools}/**/*.test.{ts,tsx}"],
          globalSetup: "tests/sample-world.ts",
        },
      },
      {
        test: {
          ...COMMON,
          name: "program",
          include: ["tests/**/*.test.ts"],
          globalSetup: "tests/build.ts",
        },
      },
    ],
  },
});
