// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { readChecklistSettings } from "../../../shared/checklist/settings";
import type { Answer, FoundPlayer, SearchRow } from "../../../shared/lookup/types";
import type { MatchCandidate } from "./match-candidates";
import { PlayerMatches } from "./player-matches";

const PAUSE_MS = 300;
const SELF_WAIT_MS = 6050;

/** Where the official site has people. */
let home: Record<string, number>;
let isDown: boolean;
let asked: string[];

beforeEach(() => {
  vi.useFakeTimers();
  home = {};
  isDown = false;
  asked = [];
});
afterEach(() => void vi.useRealTimers());

function newMatches(): PlayerMatches {
  return new PlayerMatches({
    findPlayer: async (name, region, server, cls): Promise<Answer<FoundPlayer>> => {
      asked.push([name, region, server, cls].join(" ").trim());
      if (isDown) throw new Error("the main process is gone");
      const serverId = home[name];
      if (!serverId) return { ok: false, reason: "not-found" };
      return { ok: true, at: 0, data: { row: { name, serverId } as SearchRow, itemLevel: 3000 } };
    },
    findRegion: async server => (server === 1001 ? "as" : null),
  });
}

const player = (name: string, known: Partial<MatchCandidate> = {}): MatchCandidate => ({
  name,
  cls: null,
  server: null,
  stats: false,
  ...known,
});

test("one look-up at a time, players without an item level first, and nobody twice", async () => {
  const matches = newMatches();
  home = { Ada: 1301 };
  const shown = [player("Cy"), player("Ada", { stats: true, cls: "Cleric" }), player("Bo")];
  matches.queue(shown);
  expect(asked).toEqual(["Cy eu"]);
  await vi.advanceTimersByTimeAsync(PAUSE_MS - 1);
  expect(asked).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(10 * PAUSE_MS);
  expect(asked).toEqual(["Cy eu", "Bo eu", "Ada eu  Cleric"]);

  matches.queue(shown);
  await vi.advanceTimersByTimeAsync(10 * PAUSE_MS);
  expect(asked).toHaveLength(3);
  expect(matches.answer(player("Ada"))?.itemLevel).toBe(3000);
  expect(matches.answer(player("Bo"))).toBeNull();

  matches.home = "nae";
  matches.queue(shown);
  expect(asked.at(-1)).toBe("Cy nae");
});

test("whom the site could not answer for is asked about again when he is listed", async () => {
  const matches = newMatches();
  home = { Ada: 1301 };
  isDown = true;
  matches.queue([player("Ada"), player("Bo")]);
  await vi.advanceTimersByTimeAsync(10 * PAUSE_MS);
  // A site that is down is left in peace for a while.
  expect(asked).toEqual(["Ada eu"]);
  isDown = false;
  matches.queue([player("Ada"), player("Bo")]);
  await vi.advanceTimersByTimeAsync(10_000 + 3 * PAUSE_MS);
  expect(asked).toEqual(["Ada eu", "Bo eu", "Ada eu"]);
  expect(matches.answer(player("Ada"))).not.toBeNull();
});

test.each<[string, MatchCandidate, MatchCandidate | null, string]>([
  ["his own server's", player("Ada", { server: 1102 }), null, "Ada nae 1102"],
  ["yours", player("Ada"), player("Me", { server: 1102 }), "Ada nae"],
  ["one whose number doesn't tell", player("Ada", { server: 1001 }), null, "Ada as 1001"],
])("players are looked up in the right region, whatever Look Up shows: %s", async (...row) => {
  const [, shown, you, expected] = row;
  newMatches().queue([shown], you);
  await vi.advanceTimersByTimeAsync(2 * PAUSE_MS);
  expect(asked.at(-1)).toBe(expected);
});

test("nobody is taken for a namesake from another server", async () => {
  const matches = newMatches();
  home = { Ada: 1301 };
  const [here, there] = [player("Ada", { server: 1302 }), player("Ada", { server: 1301 })];
  matches.queue([here, there]);
  await vi.advanceTimersByTimeAsync(3 * PAUSE_MS);
  expect([matches.answer(here), matches.answer(there)?.row.serverId]).toEqual([null, 1301]);
});

test("who was met in one region is found there, also when you go on in another", async () => {
  const matches = newMatches();
  home = { Ada: 1301, Bo: 1501 };
  matches.queue([player("Ada")], player("Me", { server: 1302 }));
  await vi.advanceTimersByTimeAsync(3 * PAUSE_MS);
  matches.queue([player("Ada"), player("Bo")], player("Twink", { server: 1502 }));
  await vi.advanceTimersByTimeAsync(3 * PAUSE_MS);
  expect(asked.filter(it => /Ada|Bo/.test(it))).toEqual(["Ada eu", "Bo as"]);
  expect([
    matches.answer(player("Ada"))?.row.serverId,
    matches.answer(player("Bo"))?.row.serverId,
  ]).toEqual([1301, 1501]);
});

test("you wait until two others' servers are known, and then go first", async () => {
  const matches = newMatches();
  home = { Ada: 1302, Bo: 1301, Cy: 1301, Me: 1301 };
  matches.queue(
    ["Ada", "Bo", "Cy", "Me", "Di"].map(name => player(name)),
    player("Me"),
  );
  await vi.advanceTimersByTimeAsync(2 * PAUSE_MS);
  // One player on each of two servers: the one met first is the guess.
  expect(asked).toEqual(["Ada eu", "Bo eu 1302", "Me eu 1302"]);
  await vi.advanceTimersByTimeAsync(10 * PAUSE_MS);
  expect(asked.slice(3)).toEqual(["Cy eu 1302", "Di eu 1301"]);
});

test.each<[string, MatchCandidate, MatchCandidate[], MatchCandidate[], string]>([
  ["alone, on the server of your characters", player("Me"), [], [], "Me eu 1305"],
  [
    "on the server that the meter names",
    player("Me", { server: 1303 }),
    [player("Ada")],
    [],
    "Me eu 1303",
  ],
  [
    "where the session's players are",
    player("Me"),
    [player("Ada")],
    [player("Bo", { server: 1301 }), player("Cy", { server: 1301 })],
    "Me eu 1301",
  ],
])("you go at once: %s", (_, you, shown, teachers, first) => {
  const matches = newMatches();
  matches.own = readChecklistSettings(
    { characters: [{ name: "Alt", server: 1305 }] },
    [],
  ).characters;
  matches.queue(shown, you, teachers);
  expect(asked).toEqual([first]);
});

test("you wait six seconds at most", async () => {
  const matches = newMatches();
  const crowd = Array.from({ length: 60 }, (_, i) => player(`Stranger${i}`));
  matches.queue(crowd, player("Me"));
  // Whatever becomes of the computer's clock.
  vi.setSystemTime(0);
  await vi.advanceTimersByTimeAsync(SELF_WAIT_MS - 2 * PAUSE_MS);
  expect(asked).not.toContain("Me eu");
  await vi.advanceTimersByTimeAsync(3 * PAUSE_MS);
  expect(asked).toContain("Me eu");
});
