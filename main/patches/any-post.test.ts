import { array, assert, asyncProperty, constantFrom, oneof, string } from "fast-check";
import { expect, test } from "vitest";
import { ASSET_DOMAIN } from "../../shared/hosts";
import { EMPTY_PATCH_NOTES, type PatchArticle } from "../../shared/patches/types";
import { isBlock } from "./article";
import { type PatchNotesCopy, readCopy } from "./copy";
import { ncPicture } from "./post-pictures";
import { Publisher } from "./publisher";

const PIECES = [
  ...`< > </ /> = " ' <!-- --> & ; &lt; &#60 &#xd83d; <p> </p> <b> </b> <ul> </ul> <li>`.split(" "),
  ...`<table> </table> <tr> rowspan= colspan=' 60 <script> </script text [ ] javascript: 🦉`.split(
    " ",
  ),
  ...[
    " ",
    "<td ",
    "<td>",
    "<tr><td>",
    "<div data-contents-type=",
    "<img src=",
    `https://${ASSET_DOMAIN}:`,
  ],
  ...[`<img src="https://a.${ASSET_DOMAIN}/`, '">'],
];
const anyPiece = oneof(
  { weight: 9, arbitrary: constantFrom(...PIECES) },
  { weight: 1, arbitrary: string({ unit: "binary", maxLength: 5 }) },
);
const anyHtml = array(anyPiece, { maxLength: 60, size: "max" }).map(pieces => pieces.join(""));

const LISTED: PatchArticle = {
  id: "0123456789abcdef01234567",
  board: "updates",
  kind: "patch",
  title: "Notes",
  postedAt: "2026-11-18T08:00:00Z",
  updatedAt: "2026-11-18T08:00:00Z",
  url: `${EMPTY_PATCH_NOTES.sourceUrl.replace("list", "view")}?articleId=0123456789abcdef01234567`,
  summary: "",
  blocks: null,
  images: [],
};

test("whatever a post says becomes records that are the same after a restart", async () => {
  await assert(
    asyncProperty(anyHtml, async html => {
      const answer = { article: { content: { content: html } } };
      const post = await new Publisher({ json: async () => answer }).body(LISTED);
      expect(post.blocks?.every(isBlock)).toBe(true);
      for (const { small, large } of post.images) {
        expect([ncPicture(small), ncPicture(large)]).toEqual([small, large]);
      }
      const copy: PatchNotesCopy = {
        ...{ fetchedAt: 1, articles: [post], unpictured: [], paging: {}, chronicleAt: null },
        ...{ quiet: [], reader: 2 },
      };
      expect(readCopy(JSON.stringify(copy))).toEqual(copy);
    }),
    { numRuns: 2000 },
  );
});
