import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { replaceFile } from "../../main/replace-file";
import { settingsFile } from "../../main/settings-file";
import { type Measured, median, timesOf } from "../measure";

const ROUNDS = 101;

/** How long a small change of the settings holds up the main process, when much else is kept there. */
export function settingsWrite(): Measured[] {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const file = settingsFile(folder);
  // What grows is the map's done marks.
  const change = (marks: number, { writeSettings } = file) => {
    const done = Array.from({ length: marks }, (_, i) => [`${i}`.padStart(12, "0"), 1.7e12 + i]);
    writeSettings({ map: { done: Object.fromEntries(done) } });
    const times = timesOf(ROUNDS, round =>
      writeSettings({ database: { sub: "items", prices: { 1: round } } }),
    );
    return median(times);
  };
  const diskless = settingsFile(folder, () => {});
  change(0, diskless);
  const [few, many] = [change(0, diskless), change(34_000, diskless)];

  const whole = change(34_000);
  const text = JSON.stringify(file.readSettings(), null, 2);
  const plain = median(timesOf(ROUNDS, () => replaceFile(file.path, text)));
  rmSync(folder, { recursive: true });
  return [
    {
      what: "a small change beside 34,000 map marks, the disk aside",
      result: `${many.toFixed(3)} ms; ${few.toFixed(3)} ms with none`,
      ok: many < 2 * few,
    },
    {
      what: "the same with the disk",
      result: `${whole.toFixed(1)} ms; ${plain.toFixed(1)} ms to replace the file alone`,
      ok: whole < 1.5 * plain,
    },
  ];
}
