import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { MAX_CUSTOM_TASKS } from "../../shared/checklist/own-tasks";
import { MAX_CUSTOM } from "../../shared/timers/custom-timers";
import { coreShare, type Measured, rewritingShare } from "../measure";
import { RunningProgram } from "../program/attach";

const SECONDS = 10;
/** How many times as much as writing the whole tab anew it may cost. */
const MOST = 1;

/** What the clocks of the tabs that count down cost each second, with all the own timers and tasks one may have. */
export async function tickingTabs(): Promise<Measured[]> {
  const program = await RunningProgram.start({ words: ["--clock=2026-10-20T18:00:00Z"] });
  const page = await program.app();
  await page.evaluate(fill, { timers: MAX_CUSTOM, tasks: MAX_CUSTOM_TASKS });

  await program.open("#/timers");
  // The timeline is the part with the most to move.
  await page.locator(".tm-strip").evaluate(strip => strip.scrollIntoView());
  const cards = await page.locator(".tm-card").count();
  const timers = await eachSecond(page, `the Timers & Alerts tab with ${cards} cards`);

  await program.open("#/checklist");
  await page.locator(".cl-task").first().waitFor();
  const rows = await page.locator(".cl-task").count();
  const checklist = await eachSecond(page, `the Checklist tab with ${rows} rows`);
  await program.close();
  if (cards <= MAX_CUSTOM || rows <= MAX_CUSTOM_TASKS) throw new Error("The tabs aren't full");
  return [timers, checklist];
}

async function eachSecond(page: Page, tab: string): Promise<Measured> {
  await sleep(1000);
  const own = 1000 * (await coreShare(page, "ScriptDuration", SECONDS));
  const once = { times: 1, seconds: SECONDS };
  const rewriting = 1000 * (await rewritingShare(page, "ScriptDuration", once));
  return {
    what: `${tab}, each second`,
    result: `${own.toFixed(1)} ms of script, its HTML written anew ${rewriting.toFixed(1)} ms`,
    ok: own < MOST * rewriting,
  };
}

/** Runs in the page. */
async function fill(counts: { readonly timers: number; readonly tasks: number }): Promise<void> {
  const timers = Array.from({ length: counts.timers }, (_, index) => ({
    id: "",
    name: `Timer ${index}`,
    rule: {
      type: "interval",
      clock: "utc",
      everyMinutes: 30 + index,
      from: "2026-10-20",
    } as const,
    minutes: 10,
  }));
  const tasks = Array.from({ length: counts.tasks }, (_, index) => ({
    name: `Task ${index}`,
    cadence: "daily" as const,
  }));
  await vael.setTimerSettings({ custom: timers });
  await vael.setChecklist({
    characters: [{ name: "Ysolde", server: 1301, custom: tasks, hidden: [] }],
    shown: "1301:Ysolde",
  });
}
