import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { settingsFile } from "../../main/settings-file";
import { type Measured, median, timesOf } from "../measure";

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
    const times = timesOf(15, round =>
      file.writeSettings({ database: { sub: "items", prices: { 1: round } } }),
    );
    rmSync(folder, { recursive: true });
    return {
      what: `a settings write at ${kilobytes} KB`,
      result: `${median(times).toFixed(1)} ms, at worst ${Math.max(...times).toFixed(1)} ms`,
      ok: median(times) < limitMs,
    };
  });
}
