import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { ROOT } from "../build/folders";
import { make as paintZones } from "../data/map-pictures";
import { make as drawMonsters } from "../data/monster-pictures";
import type { Measured } from "../measure";
import { RunningProgram } from "../program/attach";

/** How many times as long as on an empty map the slowest frames may take. */
const DRAG_MOST = 1.2;
const ZOOM_MOST = 4;
/** How many times as long as the monsters' portraits the zones' pictures may take. */
const PAINT_MOST = 5;
const ROUNDS = 4;
/** The next turn of the wheel comes as soon as the map has followed the last. */
const ZOOM_MS = 300;

/** Moving the map with every marker of the fullest zone, against an empty map of the same widget. */
export async function mapFrames(): Promise<Measured[]> {
  const program = await RunningProgram.start({ words: ["--clock=2026-10-20T18:00:00Z"] });
  const page = await program.open("#/map/verteron");
  await page.getByRole("button", { name: "All", exact: true }).click();
  await page.locator(".mk").first().waitFor();
  await sleep(1000);
  const box = await page.locator(".mp-canvas").boundingBox();
  if (!box) throw new Error("The map has no place on the page");
  const full = await slowFrames(page, box);

  await program.open("#/notes");
  await page.evaluate(readFileSync(join(ROOT, "node_modules/leaflet/dist/leaflet.js"), "utf8"));
  await page.evaluate(showEmptyMap, box);
  const empty = await slowFrames(page, box);
  await program.close();

  const measured = (what: string, own: number, other: number, most: number): Measured => ({
    what: `${what} the map with ${full.marks} marks on the page`,
    result: `frames of ${own.toFixed(0)} ms, ${(own / other).toFixed(1)} of ${most} times an empty map's`,
    ok: own <= most * other && full.marks > 0,
  });
  return [
    measured("dragging", full.drag, empty.drag, DRAG_MOST),
    measured("zooming", full.zoom, empty.zoom, ZOOM_MOST),
  ];
}

/** Every fresh checkout waits for both. */
export async function zonePictures(): Promise<Measured[]> {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const secondsOf = async (make: (folder: string) => Promise<void>) => {
    const started = performance.now();
    await make(folder);
    return (performance.now() - started) / 1000;
  };
  const portraits = await secondsOf(drawMonsters);
  const zones = await secondsOf(paintZones);
  rmSync(folder, { recursive: true });
  const times = zones / portraits;
  return [
    {
      what: "painting the zones",
      result: `${zones.toFixed(1)} s, ${times.toFixed(1)} of ${PAINT_MOST} times the monsters' portraits`,
      ok: times <= PAINT_MOST,
    },
  ];
}

interface PageBox {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** The 95th percentile of frame times, in milliseconds. */
async function slowFrames(page: Page, { x, y, width, height }: PageBox) {
  const [middleX, middleY] = [x + width * 0.65, y + height / 2];
  const { mouse } = page;
  // There the most stands on the page: farther away counts take the markers' place.
  await mouse.move(middleX, middleY);
  await mouse.wheel(0, -120);
  await sleep(1000);
  const marks = await page.locator(".mk").count();
  const drag = await frameTimes(page, async () => {
    for (let round = 0; round < ROUNDS; round++) {
      await mouse.move(middleX, middleY);
      await mouse.down();
      for (let step = 1; step <= 60; step++) {
        await mouse.move(middleX + 160 * Math.sin(step / 10), middleY + 2 * step);
        await sleep(8);
      }
      // Without a rest before it, the release would throw the map.
      await sleep(100);
      await mouse.up();
    }
  });
  await mouse.move(middleX, middleY);
  const zoom = await frameTimes(page, async () => {
    for (let round = 0; round < ROUNDS; round++) {
      for (const turn of [-70, 100, -100, 70]) {
        await mouse.wheel(0, turn);
        await sleep(ZOOM_MS);
      }
    }
  });
  return { marks, drag: slowest(drag), zoom: slowest(zoom) };
}

async function frameTimes(page: Page, deed: () => Promise<void>): Promise<number[]> {
  const times = page.evaluate(recordFrames);
  await deed();
  await page.evaluate(() => dispatchEvent(new Event("bench-end")));
  return times;
}

function slowest(times: readonly number[]): number {
  return times.toSorted((a, b) => a - b)[Math.floor(times.length * 0.95)] ?? Number.NaN;
}

/** Runs in the page. */
async function recordFrames(): Promise<number[]> {
  const times: number[] = [];
  let isOver = false;
  addEventListener("bench-end", () => (isOver = true), { once: true });
  let last = performance.now();
  while (!isOver) {
    const now = await new Promise(requestAnimationFrame);
    times.push(now - last);
    last = now;
  }
  return times;
}

/** Runs in the page, with the widget's own script. */
function showEmptyMap({ x, y, width, height }: PageBox): void {
  const { L } = globalThis as unknown as { readonly L: typeof import("leaflet") };
  const element = document.body.appendChild(document.createElement("div"));
  element.style.cssText = `position:fixed;left:${x}px;top:${y}px;width:${width}px;height:${height}px`;
  const options = { crs: L.CRS.Simple, zoomSnap: 0, wheelPxPerZoomLevel: 100, zoomControl: false };
  L.map(element, { ...options, minZoom: -6, maxZoom: 4 }).setView([0, 0], -3);
}
