import { expect, test } from "vitest";
import shipped from "#data/releases.json";
import { matchesWords } from "../kit/search";
import { defaultRelease, type ReleaseFile, readReleases } from "./releases";
import { APP_RELEASE_LIST, INSTALLED_VERSION } from "./shipped";

test("an entry without a version or a real day is left out, and the first of a version wins", () => {
  const entry = (version: unknown, date: unknown, more: object = {}) => ({
    version,
    date,
    ...more,
  });
  const releases = readReleases({
    releases: [
      entry(" v1.2 ", " 2026-02-28 ", { summary: 5, notes: [" Wings. ", "", null] }),
      entry("1.1", "2026-02-30"),
      entry("1.1", "1999-12-31"),
      entry("1.1", "2026-1-5"),
      entry("", "2026-01-05"),
      entry("1.0", "2026-01-05", { summary: "First" }),
      entry("1.0", "2026-01-04", { summary: "Second" }),
      null,
    ],
  });
  expect(releases.map(({ title, summary, notes }) => [title, summary, notes])).toEqual([
    ["Corvanta v1.2", "", ["Wings."]],
    ["Corvanta 1.0", "First", []],
  ]);
  expect(defaultRelease(releases, "1.2")).toBe(releases[0]);
  expect(defaultRelease(releases, "1.0")).toBe(releases[1]);
  expect(defaultRelease(releases, "")).toBe(releases[0]);
  expect([null, [], { releases: {} }].map(readReleases)).toEqual([[], [], []]);
});

test("the shipped notes begin with this version, and a version's number finds only versions", () => {
  const written = (shipped as ReleaseFile).releases.map(({ version }) => version);
  expect(APP_RELEASE_LIST.map(({ version }) => version)).toEqual(written);
  const [newest] = APP_RELEASE_LIST;
  expect(newest?.version).toBe(INSTALLED_VERSION);
  const days = APP_RELEASE_LIST.map(({ postedAt }) => postedAt);
  expect(days).toEqual(days.toSorted().reverse());
  const found = APP_RELEASE_LIST.filter(release => matchesWords(release, ["0.1."]));
  expect(found.every(({ version }) => version.startsWith("0.1."))).toBe(true);
  for (const { summary, notes } of APP_RELEASE_LIST) {
    expect([summary, ...notes].join(" ")).not.toMatch(/\d\.\d+\.\d/);
  }
});
