import { isRecord, isWhole, listOf, recordOf } from "../../shared/untrusted";
import { ncPicture, pictureAddresses } from "./post-pictures";
import { titleOf } from "./text";

/** What the boards name a post by. */
export const ARTICLE_ID = /^[0-9a-f]{24}$/;
export const CHRONICLE_ID = /^chronicle-[1-9]\d{0,9}$/;

/** A post as its board lists it. */
export interface BoardPost {
  readonly id: string;
  readonly title: string;
  readonly postedAt: string;
  readonly updatedAt: string;
  readonly thumbnails: readonly string[];
}

export interface BoardPage {
  /** Newest first. */
  readonly items: readonly BoardPost[];
  /** The board has older ones. */
  readonly hasMore: boolean;
}

/** Posts of a page that are read: boards are asked for far fewer. */
const MOST_POSTS_READ = 200;

/**
 * Null for an answer that is no page of a board, or none that we can read: taken for an empty board, it
 * would take all kept posts along. Single posts that can't be read are left out.
 */
export function readBoardList(answer: unknown): BoardPage | null {
  if (!isRecord(answer) || !Array.isArray(answer.contentList)) return null;
  const items = readable(answer.contentList.slice(0, MOST_POSTS_READ), readPost);
  return items && { items, hasMore: answer.hasMore === true };
}

/** The entries that can be read; null when there are some, but none of them can. */
function readable<T>(entries: readonly unknown[], read: (entry: unknown) => T | null): T[] | null {
  const found = entries.flatMap(entry => read(entry) ?? []);
  return found.length > 0 || entries.length === 0 ? found : null;
}

const MOST_THUMBNAILS_READ = 20;

function readPost(entry: unknown): BoardPost | null {
  const { id, title: sentTitle, timestamps, thumbnailUrlList } = recordOf(entry);
  const { postedAt, updatedAt } = recordOf(timestamps);
  const title = titleOf(sentTitle);
  if (typeof id !== "string" || !ARTICLE_ID.test(id) || !title) return null;
  if (!isTime(postedAt) || !isTime(updatedAt)) return null;
  const thumbnails = pictureAddresses(listOf(thumbnailUrlList).slice(0, MOST_THUMBNAILS_READ));
  return { id, title, postedAt, updatedAt, thumbnails };
}

const LONGEST_TIME = 40;

function isTime(value: unknown): value is string {
  return (
    typeof value === "string" && value.length <= LONGEST_TIME && !Number.isNaN(Date.parse(value))
  );
}

/** Ten times a very long post. Reading all that an answer can hold would stop the meter for seconds. */
const LONGEST_HTML = 2_000_000;

/** The HTML of a single post's answer. */
export function readArticleHtml(answer: unknown): string | null {
  const { content } = recordOf(recordOf(recordOf(answer).article).content);
  return typeof content === "string" ? content.slice(0, LONGEST_HTML) : null;
}

/** A milestone of the official Update Chronicle. */
export interface ChronicleCard {
  readonly id: string;
  readonly title: string;
  readonly summary: string;
  readonly at: string;
  readonly picture: string | null;
}

export interface ChroniclePage {
  readonly cards: readonly ChronicleCard[];
  readonly last: boolean;
}

const MOST_CARDS_READ = 100;

/** Null for an answer that is no page of the Chronicle, or none that we can read. */
export function readChronicle(answer: unknown): ChroniclePage | null {
  if (!isRecord(answer) || !Array.isArray(answer.contents)) return null;
  const cards = readable(answer.contents.slice(0, MOST_CARDS_READ), readCard);
  return cards && { cards, last: answer.last === true };
}

const CHRONICLE_FROM = Date.UTC(2020);
const CHRONICLE_TO = Date.UTC(2100);

function readCard(entry: unknown): ChronicleCard | null {
  const { id: number, title: sentTitle, summary, updateDate, thumbnail } = recordOf(entry);
  const id = `chronicle-${number}`;
  const title = titleOf(sentTitle);
  if (!isWhole(number, 1, Number.MAX_SAFE_INTEGER) || !CHRONICLE_ID.test(id) || !title) return null;
  if (typeof updateDate !== "number") return null;
  if (!(updateDate >= CHRONICLE_FROM && updateDate < CHRONICLE_TO)) return null;
  return {
    id,
    title,
    summary: titleOf(summary),
    at: new Date(updateDate).toISOString(),
    picture: ncPicture(thumbnail),
  };
}
