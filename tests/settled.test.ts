import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { RunningProgram } from "../tools/program/attach";
import { emptyPageIn } from "../tools/program/empty-page";
import { settled } from "../tools/program/settled";

const LATE_MS = 1000;

const folder = mkdtempSync(join(tmpdir(), "corvanta-"));
let browser: RunningProgram;
let page: Page;

beforeAll(async () => {
  browser = await RunningProgram.start({ userFolder: folder, spawn: emptyPageIn(folder) });
  page = await browser.app();
  await page.route("http://late.test/*", async route => {
    await sleep(LATE_MS);
    await route.fulfill({
      contentType: "text/javascript",
      body: 'document.body.append("drawn")',
    });
  });
});
afterAll(async () => {
  await browser.close();
  // The browser's other processes end a moment after it, and write until then.
  await vi.waitFor(() => rmSync(folder, { recursive: true, force: true }));
});

/** Each runs in the page, and leads to a change after a second without one. */
const waits: Readonly<Record<string, (lateMs: number) => void>> = {
  "a file is on its way": () => {
    const script = document.createElement("script");
    script.src = "http://late.test/section.js";
    document.head.append(script);
  },
  "the main process hasn't answered": lateMs => {
    const answer = new Promise<never>(done => setTimeout(done, lateMs));
    vael = { ...vael, getMeterSettings: () => answer };
    void answer.then(() => document.body.append("drawn"));
  },
  "it is being drawn in small steps": lateMs => {
    const end = performance.now() + lateMs;
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      const pause = performance.now() + 5;
      while (performance.now() < pause);
      if (pause < end) port2.postMessage(null);
      else document.body.append("drawn");
    };
    port2.postMessage(null);
  },
};

test.each(Object.keys(waits))("a page isn't settled while %s", async name => {
  await page.reload();
  await page.evaluate(() => {
    vael = { getMeterSettings: () => Promise.resolve() } as unknown as typeof vael;
  });
  await page.evaluate(waits[name] as (lateMs: number) => void, LATE_MS);
  await settled(page);
  expect(await page.textContent("body")).toContain("drawn");
});
