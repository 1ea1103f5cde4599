import type { BrowserWindow } from "electron";

const MOST_LOADS = 3;
const WITHIN_MS = 60_000;

/**
 * Loads the page of a window again after it crashed: the window is transparent, so without a page it
 * could be neither seen nor closed. One that goes on crashing is given up.
 */
export function loadAfterCrashes(window: BrowserWindow, giveUp: (reason: string) => void): void {
  let crashes: readonly number[] = [];
  window.webContents.on("render-process-gone", (_, { reason }) => {
    const now = performance.now();
    crashes = [...crashes.filter(at => now - at < WITHIN_MS), now];
    console.error(`[window] the page is gone (${reason})`);
    // Electron is still clearing the page away.
    setImmediate(() => {
      if (window.isDestroyed()) return;
      if (crashes.length > MOST_LOADS) giveUp(reason);
      else window.webContents.reload();
    });
  });
}
