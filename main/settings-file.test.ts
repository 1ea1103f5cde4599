import { spawn } from "node:child_process";
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { expect, onTestFinished, test, vi } from "vitest";
import { replaceFile } from "./replace-file";
import { settingsFile } from "./settings-file";
import { hold } from "./test-held-file";

function folderWith(text?: string) {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-settings-"));
  const path = join(folder, "settings.json");
  if (text !== undefined) writeFileSync(path, text);
  return { folder, path, file: settingsFile(folder) };
}

test("a write keeps every other key in its place, known or not", () => {
  const { path, file } = folderWith('\uFEFF{"later":{"a":1},"meter":{"old":true},"map":{}}');
  file.writeSettings({ meter: { enabled: false }, builds: {} });
  expect(readFileSync(path, "utf8")).toBe(
    JSON.stringify({ later: { a: 1 }, meter: { enabled: false }, map: {}, builds: {} }, null, 2),
  );

  writeFileSync(path, '{"map":{"by":"hand"}}');
  file.writeSettings({ builds: { x: [1, { y: "\n" }] }, meter: undefined });
  const written = { map: { by: "hand" }, builds: { x: [1, { y: "\n" }] } };
  expect(readFileSync(path, "utf8")).toBe(JSON.stringify(written, null, 2));
});

test.each([
  ["a missing file", undefined, 0],
  ["JSON without keys", "[1]", 0],
  ["an empty file", "", 0],
  ["text that is not JSON", '{"timers": {"region', 1],
])("%s reads as empty, and a write makes a new one", (_, text, copies) => {
  const { folder, file } = folderWith(text);
  expect(file.readSettings()).toEqual({});
  file.writeSettings({ map: { zone: "verteron" } });
  expect(file.readSettings()).toEqual({ map: { zone: "verteron" } });
  const damaged = readdirSync(folder).filter(name => name.endsWith(".damaged"));
  expect(damaged.map(name => readFileSync(join(folder, name), "utf8"))).toEqual(
    copies ? [text] : [],
  );
});

test("a file that can't be read is left alone and fails the write", () => {
  const { path, file } = folderWith();
  mkdirSync(path);
  writeFileSync(join(path, "kept"), "");
  expect(file.readSettings()).toEqual({});
  expect(() => file.writeSettings({ map: {} })).toThrow("EISDIR");
  expect(readdirSync(path)).toEqual(["kept"]);
});

test("killed at any moment of a run of writes, the file is whole", async () => {
  const module = pathToFileURL(join(import.meta.dirname, "settings-file.ts")).href;
  const survived = [0, 3, 7, 12, 20].map(async delay => {
    const { folder, file } = folderWith('{"other":"kept"}');
    const writer = `
      import { settingsFile } from ${JSON.stringify(module)};
      const file = settingsFile(${JSON.stringify(folder)});
      for (let count = 1; ; count++) {
        file.writeSettings({ run: { count, filling: String(count).repeat(50_000) } });
        process.stdout.write(count + "\\n");
      }`;
    const child = spawn(process.execPath, [
      ...["--import", "tsx", "--input-type=module", "--eval", writer],
    ]);
    onTestFinished(() => void child.kill("SIGKILL"));
    let told = "";
    child.stdout.on("data", chunk => {
      // The first word says that the run has begun.
      if (!told) setTimeout(() => child.kill("SIGKILL"), delay);
      told += chunk;
    });
    await new Promise(resolve => child.on("close", resolve));

    const { other, run } = file.readSettings() as { other: string; run: { count: number } };
    expect(other).toBe("kept");
    const written = told.trim().split("\n").length;
    expect(run).toEqual({ count: run.count, filling: String(run.count).repeat(50_000) });
    expect(run.count).toBeGreaterThanOrEqual(written);
  });
  await Promise.all(survived);
});

/** A file of one record, on a disk that refuses writes for as long as `refusal` is set. */
function refusing() {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-settings-"));
  const disk = { refusal: "" };
  const file = settingsFile(folder, (...it) => {
    if (disk.refusal) throw Object.assign(new Error(disk.refusal), { code: disk.refusal });
    replaceFile(...it);
  });
  file.writeSettings({ map: "old" });
  const told: string[] = [];
  file.onTurn(state => told.push(state));
  return { disk, file, told, onDisk: () => settingsFile(folder).readSettings() };
}

test.each([
  ["a full disk is told at once", "ENOSPC", 0, ["unsaved", "saved"]],
  ["a file that is held for a second troubles nobody", "EBUSY", 1_000, ["waiting", "saved"]],
  ["a file that is held for longer is told", "EBUSY", 3_000, ["waiting", "unsaved", "saved"]],
])("%s, and saved without another change", (_, refusal, forMs, expected) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { disk, file, told, onDisk } = refusing();
  disk.refusal = refusal;
  expect(() => file.writeSettings({ map: "new" })).toThrow(refusal);
  vi.advanceTimersByTime(forMs);
  disk.refusal = "";
  vi.advanceTimersByTime(5_000);
  expect(told).toEqual(expected);
  expect(onDisk()).toEqual({ map: "new" });
});

test("what comes after the end is not said to be saved", () => {
  const { file, onDisk } = refusing();
  file.close();
  file.writeSettings({ map: "new" });
  expect([file.state(), onDisk()]).toEqual(["waiting", { map: "old" }]);
});

test("the end waits for a file that is held", () => {
  const { disk, file, onDisk } = refusing();
  disk.refusal = "EPERM";
  expect(() => file.writeSettings({ map: "new" })).toThrow("EPERM");
  const began = performance.now();
  Object.defineProperty(disk, "refusal", {
    get: () => (performance.now() - began < 300 ? "EPERM" : ""),
  });
  file.finish();
  expect(onDisk()).toEqual({ map: "new" });
});

test("every owner gets his found record, though another fails with his", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // The file is held for longer than the start waits.
  const wait = vi.spyOn(Atomics, "wait").mockReturnValue("timed-out");
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { folder } = folderWith('{"map":"old"}');
  const held = hold(join(folder, "settings.json"));
  const file = settingsFile(folder);
  const found = vi.fn();
  file.onFound(() => {
    throw new Error("no window");
  });
  file.onFound(found);
  held.letGo();
  vi.advanceTimersByTime(1_000);
  expect(found).toHaveBeenCalledExactlyOnceWith({ map: "old" });
  expect(warn).toHaveBeenCalledWith("[settings]", new Error("no window"));
  wait.mockRestore();
  warn.mockRestore();
});
