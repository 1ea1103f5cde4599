import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { build, type Rolldown } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { findBrowser } from "../../desktop/browser/find-browser";
import { TONES, type Tone } from "../../shared/timers/tones";
import type * as ToneSounds from "./tone-sounds";

const BROWSER = findBrowser();

let browser: Browser;
let page: Page;

beforeAll(async () => {
  if (BROWSER === null) return;
  browser = await chromium.launch({
    executablePath: BROWSER,
    args: [
      "--autoplay-policy=no-user-gesture-required",
      ...(process.getuid?.() === 0 ? ["--no-sandbox"] : []),
    ],
  });
  page = await browser.newPage();
  await page.addScriptTag({ content: await toneSoundsScript() });
});
afterAll(() => browser?.close());

test.skipIf(BROWSER === null)("every tone is heard, each in its own rhythm", async () => {
  const heard = await page.evaluate(render, TONES);
  expect(heard).toEqual([
    { tone: "chime", level: 0.5, seconds: 0.3, notes: [0.02] },
    { tone: "double", level: 0.5, seconds: 0.3, notes: [0.02, 0.24] },
    { tone: "triple", level: 0.5, seconds: 0.5, notes: [0.02, 0.2, 0.38] },
    { tone: "rising", level: 0.5, seconds: 0.4, notes: [0.02] },
    { tone: "pulse", level: 0.2, seconds: 0.5, notes: [0.02, 0.17, 0.32, 0.47] },
    { tone: "bell", level: 0.6, seconds: 0.8, notes: [0.02] },
  ]);
});

test.skipIf(BROWSER === null)(
  "the sound sleeps after its last note, and wakes for the next",
  async () => {
    // Two bells last 3.2 seconds, and the second one's last note begins as late as the sleep would.
    const [bells = 0, tick = 0] = await page.evaluate(soundedUntilAsleep);
    expect(bells).toBeGreaterThan(3.2);
    expect(tick - bells).toBeGreaterThan(0.1);
  },
);

/** The module as a script that puts its exports into the global `toneSounds`. */
async function toneSoundsScript(): Promise<string> {
  const [made] = (await build({
    configFile: false,
    logLevel: "silent",
    build: {
      write: false,
      lib: {
        entry: join(import.meta.dirname, "tone-sounds.ts"),
        formats: ["iife"],
        name: "toneSounds",
      },
    },
  })) as Rolldown.RolldownOutput[];
  return made?.output[0].code ?? "";
}

declare const toneSounds: typeof ToneSounds;

/** Runs in the page: the tones at full volume, without a speaker. */
function render(tones: readonly Tone[]) {
  return Promise.all(
    tones.map(async tone => {
      const rate = 44_100;
      const context = new OfflineAudioContext(1, 2 * rate, rate);
      toneSounds.soundTone(context, tone, 100, 1);
      const samples = (await context.startRendering()).getChannelData(0);
      const level = samples.reduce((loudest, sample) => Math.max(loudest, Math.abs(sample)), 0);
      const notes: number[] = [];
      let last = Number.NEGATIVE_INFINITY;
      samples.forEach((sample, index) => {
        if (Math.abs(sample) < 0.002) return;
        // The wave itself passes 0 all the time: only a longer silence parts two notes.
        if (index - last > rate / 50) notes.push(Number((index / rate).toFixed(2)));
        last = index;
      });
      const seconds = Number((last / rate).toFixed(1));
      return { tone, level: Number(level.toFixed(1)), seconds, notes };
    }),
  );
}

/** Runs in the page: what the sound's clock says each time it stands still. */
async function soundedUntilAsleep(): Promise<number[]> {
  const contexts: AudioContext[] = [];
  const { resume } = AudioContext.prototype;
  AudioContext.prototype.resume = function () {
    contexts[0] = this;
    return resume.call(this);
  };
  const stops: number[] = [];
  for (const play of [() => toneSounds.playTone("bell", 1, 2), () => toneSounds.playTick(1)]) {
    play();
    const [context] = contexts;
    await new Promise<void>(done => {
      context?.addEventListener("statechange", function heed() {
        if (context.state !== "suspended") return;
        context.removeEventListener("statechange", heed);
        done();
      });
    });
    stops.push(context?.currentTime ?? 0);
  }
  return stops;
}
