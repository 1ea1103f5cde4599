import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test, vi } from "vitest";
import { Alive } from "./alive";
import { settingsFile } from "./settings-file";

afterEach(() => {
  vi.useRealTimers();
});

function counted(packaged = true) {
  const settings = settingsFile(mkdtempSync(join(tmpdir(), "corvanta-alive-")));
  const fetch = vi.fn(async (): Promise<Response> => Promise.reject(new Error("offline")));
  const player = { counts: true };
  const desktop = { packaged, version: "1.2.3" };
  const alive = new Alive({ desktop, settings, fetch, enabled: () => player.counts });
  return { alive, fetch, player, settings };
}

const DAY = 24 * 60 * 60 * 1000;

test("one ping a day with the same id, whatever became of the last, until the player says no", async () => {
  vi.useFakeTimers();
  const { alive, fetch, player, settings } = counted();
  settings.writeSettings({ install: "ABCDEF0123456789ABCDEF0123456789" });
  alive.start();
  await vi.advanceTimersByTimeAsync(30_000);
  await vi.advanceTimersByTimeAsync(DAY);
  const { install } = settings.readSettings();
  expect(install).toMatch(/^[0-9a-f]{32}$/);
  const request = expect.objectContaining({ method: "POST", body: JSON.stringify({ install }) });
  expect(fetch.mock.calls).toEqual([
    [expect.stringMatching(/\/api\/app\/alive$/), request],
    [expect.anything(), request],
  ]);
  player.counts = false;
  await vi.advanceTimersByTimeAsync(DAY);
  expect(fetch).toHaveBeenCalledTimes(2);
});

test("however often the program is started, a day counts once", async () => {
  vi.useFakeTimers({ now: Date.parse("2026-10-20T18:00:00Z") });
  const { alive, fetch } = counted();
  await alive.send();
  fetch.mockResolvedValue(new Response());
  await alive.send();
  await alive.send();
  expect(fetch).toHaveBeenCalledTimes(2);
  vi.setSystemTime(Date.parse("2026-10-21T00:01:00Z"));
  await alive.send();
  expect(fetch).toHaveBeenCalledTimes(3);
});

test("a player who is not counted gets no id, and a development run never counts", async () => {
  vi.useFakeTimers();
  const refused = counted();
  refused.player.counts = false;
  await refused.alive.send();
  expect(refused.settings.readSettings()).toEqual({});

  const developed = counted(false);
  developed.alive.start();
  await vi.advanceTimersByTimeAsync(2 * DAY);
  expect(developed.fetch).not.toHaveBeenCalled();
});
