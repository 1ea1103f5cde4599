/*
 * Checks which parts of a text a search marks, by chosen examples from several scripts and by
 * random texts. The examples compare slices of the text as it was written, although the search
 * itself runs on folded text.
 */
import { assert, property, string } from "fast-check";
import { expect, test } from "vitest";
import { foldText, searchWords } from "../../../../shared/search";
import { matchRanges } from "./match-ranges";

const marked = (text: string, query: string) =>
  matchRanges(text, searchWords(query)).map(({ start, end }) => text.slice(start, end));

test.each([
  ["Spirits and SPIRITS", "spirit", ["Spirit", "SPIRIT"]],
  ["Wings can be hidden", "hid dden ng", ["ng", "hidden"]],
  ["12 ㎏ of ｋｇ… 6㎏", "kg", ["㎏", "ｋｇ", "㎏"]],
  ["İzmir and İstanbul", "stan", ["stan"]],
  ["ΟΔΥΣΣΕΥΣ", "υς", ["ΥΣ"]],
  ["각 Cafe\u0301", "각 é", ["각", "e\u0301"]],
  ["ｶﾞﾗｽ", "ガ", ["ｶﾞ"]],
  ["Idun’s Lake", "iduns", ["Idun’s"]],
  ["Wings", "", []],
])("in “%s”, “%s” marks %j", (text, query, parts) => {
  expect(marked(text, query)).toEqual(parts);
});

test("what is found is marked, in any writing", () => {
  assert(
    property(string({ unit: "binary", maxLength: 20 }), string({ maxLength: 2 }), (text, query) => {
      // Up to two units of the folded text join the query, since a random query alone would seldom
      // be found.
      const words = searchWords(query + foldText(text).slice(3, 5));
      const ranges = matchRanges(text, words);
      expect(ranges.length > 0).toBe(words.some(word => foldText(text).includes(word)));
      // Lets the first range start at 0. Each later one must start beyond the end before it, so
      // ranges that touch have to come joined.
      let last = -1;
      for (const { start, end } of ranges) {
        expect(start > last && end > start && end <= text.length).toBe(true);
        last = end;
      }
    }),
    { numRuns: 2000 },
  );
});
