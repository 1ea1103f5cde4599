import { spawn } from "node:child_process";
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { settingsFile } from "./settings-file";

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
  const { folder, file } = folderWith('{"other":"kept"}');
  const writer = `
    import { settingsFile } from ${JSON.stringify(join(import.meta.dirname, "settings-file.ts"))};
    const file = settingsFile(${JSON.stringify(folder)});
    for (let count = 1; ; count++) {
      file.writeSettings({ run: { count, filling: String(count).repeat(50_000) } });
      process.stdout.write(count + "\\n");
    }`;
  for (const delay of [0, 3, 7, 12, 20]) {
    const child = spawn(process.execPath, [
      ...["--import", "tsx", "--input-type=module", "--eval", writer],
    ]);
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
  }
}, 30_000);
