import { expect, test } from "vitest";
import { readArticleHtml, readBoardList, readChronicle } from "./answers";

const at = "2026-11-18T08:00:00Z";
const post = (number: number) => ({
  id: number.toString(16).padStart(24, "0"),
  title: `Post ${number}`,
  timestamps: { postedAt: at, updatedAt: at },
});
const posts = (count: number) => Array.from({ length: count }, (_, i) => post(i));
const renamed = posts(3).map(({ id: articleId, ...rest }) => ({ articleId, ...rest }));

test.each<[what: string, contentList: unknown, readable: number | undefined]>([
  ["a short page", posts(3), 3],
  ["an empty board", [], 0],
  ["one post that can't be read", [...renamed.slice(0, 1), ...posts(2)], 2],
  ["posts in another shape", renamed, undefined],
  ["no list", {}, undefined],
  ["more than was asked for", posts(30), 30],
  ["a flood", Array(200_000).fill(post(1)), 200],
])("a board's page with %s", (_, contentList, readable) => {
  expect(readBoardList({ contentList })?.items.length).toBe(readable);
});

const card = { id: 1, title: "Tidewall", updateDate: Date.parse(at) };

test.each<[what: string, contents: unknown, readable: number | undefined]>([
  ["one card that can't be read", [card, { ...card, id: "2" }], 1],
  ["cards in another shape", [{ ...card, id: "2" }], undefined],
  ["no cards", [], 0],
  ["a flood", Array(200_000).fill(card), 100],
])("a page of the Chronicle with %s", (_, contents, readable) => {
  expect(readChronicle({ contents })?.cards.length).toBe(readable);
});

test("a post's HTML is read as far as real ones go", () => {
  const html = (content: string) => readArticleHtml({ article: { content: { content } } });
  expect(html("<p>a")).toBe("<p>a");
  expect(html("<p>a".repeat(2_000_000))).toHaveLength(2_000_000);
});
