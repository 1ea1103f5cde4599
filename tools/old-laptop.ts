import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { prepareDemo } from "./demo/prepare";
import { RunningProgram } from "./program/attach";

/** An old laptop beside this machine. */
const SLOWER = 4;
/** The browser tells of a press a moment after its frame. */
const TELL_MS = 700;
const SIZE = { width: 1164, height: 760 };

/** Plays the demo, in which a fight runs, with its pages as slow as on an old laptop. */
export async function onOldLaptop<Result>(
  play: (program: RunningProgram, page: Page) => Promise<Result>,
): Promise<Result> {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const env = await prepareDemo(folder, []);
  const program = await RunningProgram.start({ env, userFolder: join(folder, "user") });
  try {
    const page = await program.app();
    await page.setViewportSize(SIZE);
    const devtools = await page.context().newCDPSession(page);
    await devtools.send("Emulation.setCPUThrottlingRate", { rate: SLOWER });
    // Without it, the last frame before a rest is told with the next one.
    await devtools.send("Page.startScreencast", { everyNthFrame: 1000 });
    return await play(program, page);
  } finally {
    await program.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

/** How long after a press, of the pointer or a key, the page's next frame shows. */
export async function frameTime(page: Page, press: () => Promise<unknown>): Promise<number> {
  const slowest = page.evaluate(slowestPress, TELL_MS);
  await press();
  return slowest;
}

/** Runs in the page: the slowest of a coming press's events, in the browser's steps of 8 ms. */
async function slowestPress(ms: number): Promise<number> {
  const parts = ["pointerdown", "mousedown", "pointerup", "mouseup", "click", "keydown", "input"];
  // Shorter ones are not told.
  let slowest = 16;
  const observer = new PerformanceObserver(list => {
    for (const { name, duration } of list.getEntries()) {
      if (parts.includes(name)) slowest = Math.max(slowest, duration);
    }
  });
  observer.observe({ type: "event", durationThreshold: 16 } as PerformanceObserverInit);
  await new Promise(done => setTimeout(done, ms));
  observer.disconnect();
  return slowest;
}
