import { expect, test } from "vitest";
import type { PatchArticle, PatchBoardName } from "../../shared/patches/types";
import { newestPosts } from "./newest-posts";

const weekly = (board: PatchBoardName, year: number, count: number) =>
  Array.from({ length: count }, (_, week) => {
    const postedAt = new Date(Date.UTC(year, 0, 1 + 7 * week)).toISOString();
    return { id: `${board} ${week}`, board, postedAt } as PatchArticle;
  });

test("regional posts never push the Global ones out, nor the other way round", () => {
  const global = weekly("updates", 2027, 150);
  const regional = [...weekly("korea", 2028, 150), ...weekly("taiwan", 2028, 150)];
  const kept = newestPosts([...global, ...regional]);
  const count = (name: PatchBoardName) => kept.filter(({ board }) => board === name).length;
  expect([count("updates"), count("korea"), count("taiwan")]).toEqual([150, 100, 100]);
  const times = kept.map(({ postedAt }) => postedAt);
  expect(times).toEqual(times.toSorted().reverse());
});
