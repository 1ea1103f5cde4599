/*
 * Checks on which day and in which month a post falls. One fixed instant is read under two
 * computer zones, then edit times around a post's own day are compared. The computer's zone comes
 * from a stubbed TZ, which is put back after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { byMonth, postDate, updatedWords } from "./dates";

afterEach(() => vi.unstubAllEnvs());

/**
 * Already 01:00 on 1 December at nine hours east and midnight at eight, but still 30 November in
 * Los Angeles.
 */
const EVENING = "2025-11-30T16:00:00Z";

test.each([
  ["America/Los_Angeles", "30 Nov 2025"],
  ["Asia/Seoul", "1 Dec 2025"],
])("in %s a Global post's day is the computer's, a regional one's its board's", (zone, day) => {
  vi.stubEnv("TZ", zone);
  const post = { kind: "patch", postedAt: EVENING } as const;
  expect(postDate(post, true)).toBe(day);
  expect(postDate({ ...post, kind: "korea" }, true)).toBe("1 Dec 2025");
  expect(postDate({ ...post, kind: "taiwan" }, false)).toBe("1 Dec");
  expect(postDate({ ...post, zone: 0 }, false)).toBe("30 Nov");
  const undated = { ...post, postedAt: "soon" };
  // The undated post goes in first, so that its place at the end shows the sorting.
  const months = byMonth([undated, { ...post, kind: "korea" }, post, { ...post, zone: 0 }]);
  expect(months.map(({ label, entries }) => [label, entries.length])).toEqual(
    day.includes("Dec")
      ? [
          ["December 2025", 2],
          ["November 2025", 1],
          ["Undated", 1],
        ]
      : [
          ["December 2025", 1],
          ["November 2025", 2],
          ["Undated", 1],
        ],
  );
});

// In order: the same day, the first minute of the next, another year, which adds the year, and an
// edit dated before the post.
test.each([
  ["2026-11-03T23:00:00+09:00", null],
  ["2026-11-04T00:00:00+09:00", "Updated 4 Nov"],
  ["2027-01-02T00:00:00+09:00", "Updated 2 Jan 2027"],
  ["2026-10-30T00:00:00+09:00", null],
])("a post of 3 Nov that was edited at %s says %s", (updatedAt, words) => {
  const post = { kind: "korea", postedAt: "2026-11-03T10:00:00+09:00" } as const;
  expect(updatedWords({ ...post, updatedAt })).toBe(words);
});
