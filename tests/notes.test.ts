import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { PatchNotesService } from "../main/patches/service";
import { ASSET_DOMAIN } from "../shared/hosts";
import { Outside } from "../tools/demo/outside/outside";
import { serveOutside } from "../tools/demo/outside/serve";
import { RunningProgram } from "../tools/program/attach";

const START = "2026-11-19T18:00:00Z";
/** All that the reader draws. */
const DRAWN = "ARTICLE B BUTTON DIV H2 H3 H4 HEADER IMG LI P SPAN TABLE TBODY TD TH TR UL".split(
  " ",
);

test("of a hostile post nothing but letters reaches the page", async () => {
  const shift = Date.parse(START) - Date.now();
  const outside = new Outside(() => Date.now() + shift);
  for (const name of ["boards", "chronicle"]) outside.fail(name, "markup");
  const userFolder = mkdtempSync(join(tmpdir(), "corvanta-"));
  // The first read takes a minute, so the program finds it done.
  await new PatchNotesService({
    file: join(userFolder, "patch-notes.json"),
    fetch: outside.fetch,
    now: () => Date.now() + shift,
    version: "1.0.0",
    log: console.warn,
    sleep: async () => {},
  }).ask({ sources: { korea: true } });
  const program = await RunningProgram.start({
    userFolder,
    words: [`--clock=${START}`],
    env: await serveOutside(outside),
  });
  try {
    outside.asked.length = 0;
    const page = await program.open("#/notes");
    const title = await page.title();
    for (const kind of ["Patch notes", "Hotfixes", "Maintenance", "Chronicle", "Korea"]) {
      await page.getByRole("radio", { name: kind }).click();
      await page.locator(".pn-entry").first().click();
      const text = page.locator(".pn-reader .pn-text");
      await text.waitFor();
      expect(await page.locator(".pn-reader h2").textContent()).toContain("<script>");
      expect(await text.textContent()).toContain(kind === "Chronicle" ? "<script>" : "Free Quna");
      const names = await page
        .locator(".pn-reader, .pn-reader *")
        .evaluateAll(elements => elements.map(it => it.tagName));
      expect(names.filter(name => !DRAWN.includes(name))).toEqual([]);
    }
    expect(await page.title()).toBe(title);
    // Elsewhere nobody would answer.
    const services = outside.asked.map(({ service }) => service);
    expect(services).toContain("post");
    expect(services).not.toContain(null);
    // The pictures' addresses are spoiled too, and some posts name one that is gone.
    const missing = `Failed to load resource: .* https://\\w+.${ASSET_DOMAIN}/`;
    expect(program.output).not.toMatch(new RegExp(`\\[page\\] (?!${missing})`));
  } finally {
    await program.close();
    rmSync(userFolder, { recursive: true, force: true });
  }
});
