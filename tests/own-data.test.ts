import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterAll, expect, test, vi } from "vitest";
import type { NpcRecord } from "../shared/database/npcs/npcs";
import type { RecipeRecord } from "../shared/database/recipes/recipes";
import { DATA, HOME } from "../tools/build/folders";
import { shipped } from "../tools/data/shipped";
import { RunningProgram } from "../tools/program/attach";

const home = mkdtempSync(join(tmpdir(), "corvanta-home-"));
afterAll(() => {
  vi.unstubAllEnvs();
  rmSync(home, { recursive: true, force: true });
});

const NPCS: readonly NpcRecord[] = [
  { id: 7, name: "Nobody's Guard", dungeon: 690902 },
  { id: 8, name: "Tide Warden", field: { zone: "reshanta-middle", title: "The Wet One" } },
];

test("the program starts on tables with gaps, and shows what stands in for them", async () => {
  const npcs = shipped<{ readonly rows: readonly NpcRecord[] }>("database/npcs.json");
  const [recipe] = shipped<readonly RecipeRecord[]>("database/recipes.json");
  const tables = {
    // The sample's tables name thousands more.
    "database/npcs.json": { ...npcs, rows: NPCS },
    "database/recipes.json": [{ ...recipe, name: "Lost Blade", product: 8, materials: [] }],
  };
  // Only what these tables change is made anew.
  cpSync(DATA, join(home, "build/data"), { recursive: true });
  cpSync(join(HOME, "scratch/data-stamps"), join(home, "scratch/data-stamps"), {
    recursive: true,
  });
  for (const [file, table] of Object.entries(tables)) {
    const path = join(home, "data", file);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, JSON.stringify(table));
  }
  const log = vi.spyOn(console, "log");
  vi.stubEnv("CORVANTA_HOME", home);
  vi.resetModules();
  const { buildProgram } = await import("../tools/build/build");
  await buildProgram();
  expect(log.mock.calls.join("\n")).toContain("no dungeon 690902 in");

  const program = await RunningProgram.start({ folder: home });
  try {
    const shows = async (route: string, text: string) => {
      const page = await program.open(`#/items/${route}`);
      await page.getByRole("main").getByText(text).first().waitFor();
    };
    await shows("npcs", "Dungeon 690902");
    await shows("npcs", "Chaotic Middle Reshanta");
    await shows("recipes", "Lost Blade");
    expect(program.output).not.toContain("[page]");
  } finally {
    await program.close();
  }
});
