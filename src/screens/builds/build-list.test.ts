import { expect, test, vi } from "vitest";
import type { BuildView } from "../../../shared/builds/build-view";
import { balancePatchesFrom, staleOf, staleWords } from "./balance-patches";
import { emptyListWords, listBuilds, matchesSearch, pushRecent } from "./build-list";
import { authorWords, rankWords, topShareWords } from "./build-words";
import { buildDayWords, dayOf } from "./days";
import { buildViewFrom } from "./read-build";

const build = (id: string, fields: object = {}) =>
  buildViewFrom({ id, classKey: "gladiator", name: id, likes: null, ...fields }, null) as BuildView;

test("the list orders builds by standing, by day or by when they were opened", () => {
  const builds = [
    build("plain", { updatedAt: "2026-10-05" }),
    build("newer", { updatedAt: "2026-10-06" }),
    build("liked", { likes: 3 }),
    build("ranked", { rank: { score: -5 } }),
    build("first", { origin: "top" }),
    build("other", { classKey: "templar" }),
  ];
  const query = {
    classKey: "gladiator",
    view: "all",
    query: "",
    favourites: ["liked", "newer"],
    recent: ["plain", "gone", "first"],
    sort: "top",
  } as const;
  const ids = (part: object) => listBuilds(builds, { ...query, ...part }).map(({ id }) => id);
  expect(ids({})).toEqual(["first", "ranked", "liked", "newer", "plain"]);
  expect(ids({ sort: "newest" }).slice(0, 2)).toEqual(["newer", "plain"]);
  expect(ids({ view: "favourites" })).toEqual(["liked", "newer"]);
  expect(ids({ view: "recent", sort: "newest" })).toEqual(["plain", "first"]);
  expect(ids({ query: " NEW " })).toEqual(["newer"]);
});

test("one finds the own builds by that word, and the last opened come first", () => {
  const found = (origin: string, query: string) =>
    matchesSearch(build("x", { name: "Glad raid", origin }), query);
  expect([found("own", "glad YOURS"), found("top", "glad yours"), found("top", "  ")]).toEqual([
    true,
    false,
    true,
  ]);
  expect(pushRecent(["a", "b", "c"], "b")).toEqual(["b", "a", "c"]);
  expect(pushRecent([..."abcdefghijkl"], "m")).toEqual([..."mabcdefghijk"]);
});

test.each([
  [0, "recent", "x", "No builds for this class yet: make your own, or paste a code"],
  [1, "recent", "x", "No build matches this search"],
  [1, "favourites", " ", "No favourites yet: star a build to keep it here"],
  [1, "recent", "", "No build opened yet"],
  [1, "all", "", "No builds for this class yet"],
] as const)("an empty list of %s builds in %s says why", (count, view, query, words) => {
  expect(emptyListWords(count, view, query)).toBe(words);
});

test("a build is out of date when a patch of its class is newer", () => {
  const patches = balancePatchesFrom({
    patches: [
      { day: "2026-09-30", classes: "all" },
      { day: "2026-11-05T03:00:00Z", classes: ["templar"], what: "Shields" },
      { day: "soon", classes: "all" },
      { day: "2026-12-01" },
    ],
  });
  expect(patches.map(({ day }) => day)).toEqual(["2026-11-05", "2026-09-30"]);
  const made = (classKey: string, origin = "top", patch = "2026-10-03") =>
    build("x", { classKey, origin, patch });
  const stale = [
    made("gladiator"),
    made("templar"),
    made("templar", "own"),
    made("templar", "top", ""),
  ];
  expect(stale.map(build => staleOf(build, patches)?.day)).toEqual([
    undefined,
    "2026-11-05",
    undefined,
    undefined,
  ]);
  expect(staleWords(made("templar"), patches[0] as never)).toBe(
    "Made on 3 Oct 2026, before the balance patch of 5 Nov 2026 (Shields). Skills or numbers may have changed since.",
  );
});

test("words tell who made a build and what its standing rests on", () => {
  const own = { origin: "own", author: "" } as const;
  expect([own, { ...own, author: "from a code" }].map(authorWords)).toEqual([
    "Yours",
    "Yours · from a code",
  ]);
  const top = { players: 1151, rates: { 5: 61.64 } };
  const classic = build("x", { origin: "top", top, rank: { word: "Top pick" } });
  expect(rankWords(classic, "Gladiator")).toBe("What the 1,151 top Gladiators tracked run most");
  expect(topShareWords(classic, 5, "Gladiator")).toBe("61.6 % of top Gladiators run it");
  expect(topShareWords(classic, 6, "Gladiator")).toBeNull();
  const popular = build("x", {
    rank: { word: "Popular", score: 1250 },
    source: "https://a.invalid/b",
  });
  expect(rankWords(popular, "")).toBe("Popular, as a.invalid ranks it (score 1,250)");
  expect(rankWords({ ...popular, source: null }, "")).toMatch(/as its source ranks/);
  expect([buildDayWords("2026-10-03"), buildDayWords("?"), buildDayWords("")]).toEqual([
    "3 Oct 2026",
    "",
    "",
  ]);
  expect(dayOf("2026-10-03T23:30:00-03:00")).toBe("2026-10-04");
  vi.stubEnv("TZ", "Asia/Seoul");
  expect(buildDayWords("2026-10-03T20:00:00Z")).toBe("4 Oct 2026");
  vi.stubEnv("TZ", "America/New_York");
  expect(buildDayWords("2026-10-03T00:00:00Z")).toBe("3 Oct 2026");
  vi.unstubAllEnvs();
});
