/**
 * Takes a picture of a route of the real program:
 *
 *     npm run shot -- /dps out.png --size 1164x760
 *
 * --type=TEXT, --click=TEXT and --hover=TEXT lead further into the page, in their order. What is
 * clicked is found by its text or label; what is typed goes into the field that has the focus, or
 * else into the first.
 *
 * With --demo the program is the demo's. Other words go to the program, such as
 * --user-data-dir=DIR for prepared settings and --clock=2026-10-20T18:00:00Z.
 * What the program and its pages complain of is printed.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import type { Page } from "playwright-core";
import { switchValue } from "../desktop/switches";
import { prepareDemo } from "./demo/prepare";
import { playerFolder } from "./demo/stand-in";
import { RunningProgram } from "./program/attach";
import { buildToRun } from "./program/build-to-run";
import { settled } from "./program/settled";

/** By what they are, since a search that suggests has another role than one that doesn't. */
const FIELDS = "input:not([type]), input[type=text], input[type=search], textarea";
const PATIENCE = { timeout: 5_000 };
const RAID_MS = 60_000;

const [route, file, ...words] = process.argv.slice(2);
if (!route?.startsWith("/") || !file) {
  console.error("npm run shot -- /dps out.png [--size 1164x760] [--demo] [--click=Text]");
  process.exit(1);
}

await buildToRun();
const demo = words.includes("--demo") ? mkdtempSync(join(tmpdir(), "corvanta-demo-")) : undefined;
const program = await RunningProgram.start({
  env: demo ? await prepareDemo(demo, words) : undefined,
  userFolder: demo ? playerFolder(demo, words) : (switchValue(words, "user-data-dir") ?? undefined),
  words,
});
try {
  const page = await program.open(`#${route}`);
  const [, width, height] = (/--size[ =](\d+)x(\d+)/.exec(words.join(" ")) ?? []).map(Number);
  if (width && height) await page.setViewportSize({ width, height });
  const absence = demo && (await page.evaluate(raidBegun, RAID_MS));
  if (absence) console.error(`The picture is without the demo's raid: ${absence}`);
  await settled(page);
  for (const word of words) {
    const [, step, text] = /^--(type|click|hover)=(.+)$/.exec(word) ?? [];
    if (!step || !text) continue;
    await take(step, text, page);
    await settled(page);
  }
  await page.screenshot({ path: resolve(file), omitBackground: true });
  console.log(file);
} finally {
  await program.close();
  if (demo) rmSync(demo, { recursive: true });
  process.stderr.write(program.output);
}

async function take(step: string, text: string, page: Page): Promise<void> {
  if (step === "type") {
    const field = page.locator("input:focus, textarea:focus");
    const first = page.locator(FIELDS).filter({ visible: true }).first();
    if ((await field.count()) === 0) await first.focus(PATIENCE);
    await page.keyboard.type(text);
    return;
  }
  const exact = { exact: true };
  const named = page.getByText(text, exact).or(page.getByLabel(text, exact));
  const target = named.filter({ visible: true }).first();
  await (step === "click" ? target.click(PATIENCE) : target.hover(PATIENCE)).catch(cause => {
    throw new Error(`The page has no "${text}" to ${step}`, { cause });
  });
}

/** The demo's game needs a moment to get there. Answers why it doesn't, or null. */
async function raidBegun(patienceMs: number): Promise<string | null> {
  const patience = performance.now() + patienceMs;
  for (;;) {
    const { fight, status, source } = await vael.getMeter();
    if (fight) return null;
    if (status === "off") return "its player doesn't read the game";
    if (status === "refused") return source.label ?? status;
    if (performance.now() > patience) return "the game has not come so far";
    await new Promise(done => setTimeout(done, 100));
  }
}
