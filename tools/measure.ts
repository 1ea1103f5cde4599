import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";

/** What a benchmark says of one thing. */
export interface Measured {
  readonly what: string;
  readonly result: string;
  readonly ok: boolean;
}

/** How many milliseconds each round of a deed takes. */
export function timesOf(rounds: number, deed: (round: number) => unknown): number[] {
  return Array.from({ length: rounds }, (_, round) => {
    const started = performance.now();
    deed(round);
    return performance.now() - started;
  });
}

export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
}

/** The size of all scripts that a page has loaded by now. */
export async function scriptBytes(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  let bytes = 0;
  devtools.on("Debugger.scriptParsed", ({ url, length = 0 }) => {
    if (url.startsWith("file:")) bytes += length;
  });
  // It tells of every one before it answers.
  await devtools.send("Debugger.enable");
  return bytes;
}

/** The part of a core that a page's work takes in the coming seconds. */
export async function coreShare(
  page: Page,
  work: "TaskDuration" | "ScriptDuration",
  seconds: number,
): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  // The thread's own time: other programs on this machine don't count.
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
  const worked = async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === work)?.value ?? Number.NaN;
  };
  const before = await worked();
  await sleep(seconds * 1000);
  return ((await worked()) - before) / seconds;
}

/**
 * The same for the plainest way to keep a tab current: all that it shows now is written anew, as
 * HTML, so many times a second. Afterwards the page is at its patch notes.
 */
export async function rewritingShare(
  page: Page,
  work: "TaskDuration" | "ScriptDuration",
  { times, seconds }: { readonly times: number; readonly seconds: number },
): Promise<number> {
  const html = await page.locator("main").innerHTML();
  const rewriting = await page.evaluateHandle(
    ([html, ms]) => {
      // Nothing moves there.
      location.hash = "#/notes";
      const copy = document.createElement("div");
      copy.className = "page";
      document.querySelector("main")?.append(copy);
      const timer = setInterval(() => {
        copy.innerHTML = html;
      }, ms);
      return () => {
        clearInterval(timer);
        copy.remove();
      };
    },
    [html, 1000 / times] as const,
  );
  await sleep(1000);
  const share = await coreShare(page, work, seconds);
  await rewriting.evaluate(stop => stop());
  return share;
}
