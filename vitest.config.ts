import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    // What a test imports is compiled once, not at each run.
    experimental: { fsModuleCache: true },
    projects: [
      {
        test: {
          name: "unit",
          include: ["{shared,desktop,main,src,tools}/**/*.test.{ts,tsx}"],
          setupFiles: "tests/patience.ts",
          // A busy computer is no fault.
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: "program",
          include: ["tests/**/*.test.ts"],
          globalSetup: "tests/build.ts",
          setupFiles: "tests/patience.ts",
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
