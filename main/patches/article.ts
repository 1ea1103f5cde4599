import {
  PATCH_BOARDS,
  type PatchArticle,
  type PatchBlock,
  type PatchCell,
  type PatchPicture,
  UPDATES_BOARD_URL,
} from "../../shared/patches/types";
import { isOneOf, isRecord, isWhole, listOf } from "../../shared/untrusted";
import { ARTICLE_ID, CHRONICLE_ID, type ChronicleCard } from "./answers";
import { articleUrl, CHRONICLE_PAGE } from "./boards";
import { kindOf } from "./kinds";
import { MAX_PICTURES, ncPicture } from "./post-pictures";
import { blocksWithRoom } from "./post-room";
import { MAX_SPAN } from "./post-table";
import { summaryOf } from "./summary";
import { cutText, MAX_TITLE } from "./text";

/** A milestone as a post, whose text is all there from the start. */
export function chronicleArticle({ id, title, summary, at, picture }: ChronicleCard): PatchArticle {
  return {
    id,
    board: "chronicle",
    kind: "chronicle",
    title,
    postedAt: at,
    updatedAt: at,
    url: CHRONICLE_PAGE,
    summary,
    blocks: summary ? [{ kind: "paragraph", text: summary }] : [],
    images: picture ? [{ small: picture, large: picture }] : [],
  };
}

/** A post of the kept copy; null when it is damaged. Its address and summary are made anew. */
export function keptArticle(value: unknown): PatchArticle | null {
  if (!isRecord(value)) return null;
  const { id, board, kind, title, postedAt, updatedAt, blocks: keptBlocks, images } = value;
  if (typeof id !== "string" || !isOneOf(PATCH_BOARDS, board)) return null;
  if (!(board === "chronicle" ? CHRONICLE_ID : ARTICLE_ID).test(id)) return null;
  if (typeof title !== "string" || !title) return null;
  if (typeof postedAt !== "string" || typeof updatedAt !== "string") return null;
  if (keptBlocks !== null && !(Array.isArray(keptBlocks) && keptBlocks.every(isBlock))) return null;
  const blocks = keptBlocks && blocksWithRoom(keptBlocks);
  return {
    id,
    board,
    kind: kindOf({ board, title, id, kind }),
    title: cutText(title, MAX_TITLE),
    postedAt,
    updatedAt,
    url: articleUrl(board, id) ?? UPDATES_BOARD_URL,
    summary: summaryOf(blocks ?? []),
    blocks,
    images: keptPictures(images),
  };
}

export function isBlock(value: unknown): value is PatchBlock {
  if (!isRecord(value)) return false;
  switch (value.kind) {
    case "heading":
    case "subheading":
    case "paragraph":
      return typeof value.text === "string";
    case "bullets":
      return Array.isArray(value.items) && value.items.every(item => typeof item === "string");
    case "table":
      return (
        typeof value.head === "boolean" && Array.isArray(value.rows) && value.rows.every(isRow)
      );
    default:
      return false;
  }
}

const isRow = (value: unknown) => Array.isArray(value) && value.every(isCell);

function isCell(value: unknown): value is PatchCell {
  return (
    isRecord(value) &&
    typeof value.text === "string" &&
    isSpan(value.rowSpan) &&
    isSpan(value.colSpan)
  );
}

const isSpan = (value: unknown) => value === undefined || isWhole(value, 2, MAX_SPAN);

function keptPictures(value: unknown): PatchPicture[] {
  return listOf(value)
    .slice(0, MAX_PICTURES)
    .flatMap(entry => {
      const small = isRecord(entry) ? ncPicture(entry.small) : null;
      const large = isRecord(entry) ? ncPicture(entry.large) : null;
      return small && large ? { small, large } : [];
    });
}
