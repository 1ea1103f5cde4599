import type { BrowserWindow } from "electron";

const MOST_LOADS = 3;
const WITHIN_MS = 60_000;
/** A virus scanner may hold the page's files. */
const HELD_MS = 1_000;
/** What Chromium calls a load that another one replaced. */
const REPLACED = -3;

/**
 * Loads the page of a window again after it crashed or could not be read: the window is transparent, so
 * without a page it could be neither seen nor closed. One that goes on failing is given up.
 */
export function keepLoaded(window: BrowserWindow, giveUp: (reason: string) => void): void {
  const { webContents } = window;
  let failures: readonly number[] = [];

  function again(reason: string, load: () => void, delay: number): void {
    const now = performance.now();
    failures = [...failures.filter(at => now - at < WITHIN_MS), now];
    console.error(`[window] the page is gone (${reason})`);
    // At once would be too soon: Electron is still clearing the page away.
    setTimeout(() => {
      if (window.isDestroyed()) return;
      if (failures.length > MOST_LOADS) giveUp(reason);
      else load();
    }, delay);
  }

  webContents.on("render-process-gone", (_, { reason }) =>
    again(reason, () => webContents.reload(), 0),
  );
  webContents.on("did-fail-load", (_, code, reason, address, isWholePage) => {
    if (!isWholePage || code === REPLACED) return;
    // A failure of this load is told here too.
    again(reason, () => void webContents.loadURL(address).catch(() => {}), HELD_MS);
  });
}
