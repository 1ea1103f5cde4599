import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { settingsFile } from "../../main/settings-file";
import type { Measured } from "./meter-road";

/** How long one write of the settings file holds up the main process. */
export function settingsWrite(): Measured[] {
  return [
    { kilobytes: 10, limitMs: 30 },
    { kilobytes: 5000, limitMs: 400 },
  ].map(({ kilobytes, limitMs }) => {
    const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
    const file = settingsFile(folder);
    // The map's done marks are what grows: some 40 bytes each.
    const marks = Array.from({ length: kilobytes * 25 }, (_, i) => [`marker-${i}`, 1.7e12 + i]);
    file.writeSettings({ map: { done: Object.fromEntries(marks) } });
    const times = Array.from({ length: 15 }, (_, i) => {
      const started = performance.now();
      file.writeSettings({ database: { sub: "items", prices: { 1: i } } });
      return performance.now() - started;
    }).sort((a, b) => a - b);
    rmSync(folder, { recursive: true });
    const [median, worst] = [times[7] as number, times[14] as number];
    return {
      what: `a settings write at ${kilobytes} KB`,
      result: `${median.toFixed(1)} ms, at worst ${worst.toFixed(1)} ms`,
      ok: median < limitMs,
    };
  });
}
