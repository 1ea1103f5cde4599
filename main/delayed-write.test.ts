import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { DelayedWrite } from "./delayed-write";
import { replaceFile } from "./replace-file";
import { settingsFile } from "./settings-file";

test("a refused change counts as saved once another owner's write has taken it along", () => {
  let isFull = true;
  const file = settingsFile(mkdtempSync(join(tmpdir(), "corvanta-delayed-")), (...it) => {
    if (isFull) throw new Error("disk full");
    replaceFile(...it);
  });
  const told: boolean[] = [];
  const overlay: DelayedWrite = new DelayedWrite(
    file,
    () => file.writeSettings({ overlay: { x: 1 } }),
    () => told.push(overlay.isUnsaved),
  );
  overlay.soon();
  expect(() => overlay.finish()).toThrow("disk full");
  isFull = false;
  file.writeSettings({ map: {} });
  expect(told).toEqual([true, false]);
  expect(file.readSettings()).toEqual({ overlay: { x: 1 }, map: {} });
});
