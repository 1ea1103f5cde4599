import { mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { Bridge } from "../shared/bridge";
import type { Failure } from "../tools/demo/outside/failures";
import { Outside } from "../tools/demo/outside/outside";
import { serveOutside } from "../tools/demo/outside/serve";
import { HASTE } from "./electron/haste";
import { install, StandInProgram, spawnInstalled } from "./electron/program";

declare const vael: Bridge;

const APP = "/index.html";

let outside: Outside;
let folder: string;
let program: StandInProgram;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "corvanta-"));
  await install(folder);
  const about = join(folder, "resources", "app-update.yml");
  writeFileSync(about, "updaterCacheDirName: corvanta-updater\n");
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));
beforeEach(() => {
  outside = new Outside();
});
afterEach(() => program.close());

/** A minute of waiting is over in two seconds. */
async function start(): Promise<void> {
  const env = { ...(await serveOutside(outside)), [HASTE]: "30" };
  const LOCALAPPDATA = mkdtempSync(join(folder, "local-"));
  program = StandInProgram.start(spawnInstalled, folder, { ...env, LOCALAPPDATA });
}

const update = () => program.inPage(APP, () => vael.getUpdate());
const checkForUpdate = () => program.inPage(APP, () => vael.checkForUpdate());

test.each<Failure>(["silent", "endless"])(
  "a search that is %s ends, and the next finds someone",
  async how => {
    await start();
    const search = () =>
      program.inPage(APP, () =>
        vael.searchCharacters({ region: "eu", serverId: null, keyword: "raven", page: 1 }),
      );
    outside.fail("search", how);
    expect(await search()).toEqual({ ok: false, reason: "failed" });
    outside.fail("search", null);

    expect(await search()).toMatchObject({ ok: true });
  },
);

test.each<[service: string, how: Failure, phase: string, error: string]>([
  ["feed", "silent", "error", "did not answer in time"],
  ["feed", "endless", "error", "did not answer in time"],
  ["feed", "short", "broken", "names no file"],
  ["installer", "silent", "broken", "did not answer in time"],
  ["installer", "stalled", "broken", "did not answer in time"],
])(
  "when the update's %s is %s, it says so, and the next check begins afresh",
  async (service, how, phase, error) => {
    outside.newest = "9.9.9";
    outside.fail(service, how);
    await start();
    await vi.waitFor(async () =>
      expect(await update()).toMatchObject({ phase, error: expect.stringContaining(error) }),
    );
    outside.fail(service, null);
    await checkForUpdate();
    await vi.waitFor(async () => expect(await update()).toMatchObject({ phase: "ready" }));
  },
);

test("a slow download goes through, and is installed when the player restarts", async () => {
  outside.newest = "9.9.9";
  outside.fail("installer", "dripping");
  // Windows refuses to start what needs an administrator. This one asks for them.
  const note = join(folder, "installed");
  writeFileSync(join(folder, "resources", "elevate.exe"), `#!/bin/sh\necho "$@" > "${note}"\n`, {
    mode: 0o755,
  });
  await start();
  await vi.waitFor(async () => expect(await update()).toMatchObject({ phase: "ready" }));
  await program.inPage(APP, () => vael.applyUpdate());
  expect(await program.ended()).toBe(0);
  await vi.waitFor(() =>
    expect(readFileSync(note, "utf8")).toMatch(
      /Corvanta-Setup-9\.9\.9\.exe --updated \/S --force-run$/m,
    ),
  );
});
