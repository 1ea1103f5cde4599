import { spawn } from "node:child_process";
import {
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  symlinkSync,
  truncateSync,
  writeFileSync,
} from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { CH } from "../shared/channels";
import { PROGRAM } from "../tools/build/folders";
import { startProgram } from "./main";
import { TestDesktop } from "./test-desktop";

function startIn(folder: string) {
  const desktop = new TestDesktop(folder, PROGRAM);
  startProgram(desktop);
  desktop.happen("ready");
  const [window] = desktop.shown;
  if (!window) throw new Error(`No window: ${desktop.failures}`);
  const quit = () => {
    window.close();
    desktop.happen("will-quit");
  };
  return { desktop, window, quit };
}

/** The files of a player who has changed something in every tab, and what they hold. */
function keptByPlayer() {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-kept-"));
  const path = join(folder, "settings.json");
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const { desktop, quit } = startIn(folder);
  desktop.ask(CH.timersSettings, { region: "as" });
  desktop.ask(CH.timersOverlaySet, { seasons: true });
  desktop.ask(CH.meterSettings, { idleCut: 44 });
  desktop.ask(CH.overlaySet, { width: 500 });
  desktop.ask(CH.checklistSet, { showHidden: true });
  desktop.ask(CH.databaseSet, { sub: "pets" });
  desktop.ask(CH.buildsSet, { favourites: ["best"] });
  desktop.ask(CH.mapSet, { zone: "altgard" });
  desktop.ask(CH.daevanionSet, { level: 12 });
  quit();
  const read = () => JSON.parse(readFileSync(path, "utf8"));
  return { folder, path, read, kept: read() };
}

/** Another program keeps the file from being read: until it lets go, the name leads nowhere. */
function hold(path: string) {
  renameSync(path, `${path}.held`);
  symlinkSync(path, path);
}

/** It takes another process: this one stands still while it waits. */
function letGoAfter(path: string, ms: number) {
  const letGo = `setTimeout(() => fs.renameSync(...process.argv.slice(1)), ${ms})`;
  spawn(process.execPath, ["--eval", letGo, `${path}.held`, path], { stdio: "inherit" });
}

test("a file that is held while the program starts is waited for", () => {
  const { folder, path, read, kept } = keptByPlayer();
  hold(path);
  letGoAfter(path, 120);
  const { desktop, quit } = startIn(folder);
  expect(desktop.ask(CH.settingsState)).toBe("saved");
  desktop.ask(CH.timersSettings, { clock12: true });
  quit();
  expect(read()).toEqual({ ...kept, timers: { ...kept.timers, clock12: true } });
});

test("what a killed program left half written goes at the next start", async () => {
  const { folder, path } = keptByPlayer();
  writeFileSync(`${path}.99999999.part`, "{");
  const { quit } = startIn(folder);
  await vi.waitFor(() => expect(readdirSync(folder)).toEqual(["settings.json"]));
  quit();
});

test("records that come after the start replace what stood in for them", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { folder, path, read, kept } = keptByPlayer();
  hold(path);
  letGoAfter(path, 5_000);
  const { desktop, window, quit } = startIn(folder);
  expect(desktop.ask(CH.settingsState)).toBe("unread");
  expect(() => desktop.ask(CH.mapSet, { zone: "verteron" })).toThrow("could not be read");
  await vi.waitFor(() =>
    expect(window.received).toContainEqual({ channel: CH.settingsPush, value: "saved" }),
  );
  expect(desktop.ask(CH.mapGet)).toMatchObject({ zone: "altgard" });
  expect(desktop.ask(CH.overlayGet)).toMatchObject({ width: 500 });
  desktop.ask(CH.databaseSet, { sub: "titles" });
  quit();
  expect(read()).toEqual({ ...kept, database: { ...kept.database, sub: "titles" } });
  warn.mockRestore();
});

test("a program that ends before it found its file leaves it alone", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { folder, path, read, kept } = keptByPlayer();
  hold(path);
  const { desktop, quit } = startIn(folder);
  desktop.ask(CH.overlaySet, { width: 600 });
  renameSync(`${path}.held`, path);
  quit();
  expect(read()).toEqual(kept);
  warn.mockRestore();
});

test.each<[string, (path: string) => void, number]>([
  ["removed", rmSync, 0],
  ["emptied", path => truncateSync(path), 0],
  ["cut", path => truncateSync(path, 200), 1],
])("a file that is %s while the program runs is whole again when it ends", (_, spoil, copies) => {
  for (const change of [{}, { zone: "verteron" }]) {
    const { folder, path, read, kept } = keptByPlayer();
    const { desktop, quit } = startIn(folder);
    spoil(path);
    if ("zone" in change) desktop.ask(CH.mapSet, change);
    quit();
    expect(read()).toEqual({ ...kept, map: { ...kept.map, ...change } });
    expect(readdirSync(folder).filter(name => name.endsWith(".damaged"))).toHaveLength(copies);
  }
});
