import { API_GLOBAL, API_KOREA, API_TAIWAN, OFFICIAL_SITE, TAIWAN_SITE } from "../../shared/hosts";
import type { PatchBoardName, PatchKind, PatchSources } from "../../shared/patches/types";
import { DAY } from "../../shared/units";
import { ARTICLE_ID, CHRONICLE_ID } from "./answers";

/** One of the publisher's community boards. */
export interface PatchBoard {
  readonly board: PatchBoardName;
  /** The service that answers for it, and its name there. */
  readonly base: string;
  readonly alias: string;
  /** It is read and shown only while this is switched on. */
  readonly source: keyof PatchSources | null;
  /** How long it rests once all of it was read, ms. */
  readonly every: number;
  /** After so long a walk to the oldest post begins anew, ms. */
  readonly walk: number;
  /** Of all its posts; null where each title tells. */
  readonly kind: PatchKind | null;
  /** A post's page for readers, without its id. */
  readonly view: string;
}

/** In the order in which they are read and listed. */
export const BOARDS: readonly PatchBoard[] = [
  {
    board: "updates",
    base: API_GLOBAL,
    alias: "update_en",
    source: null,
    every: 0,
    walk: DAY,
    kind: "patch",
    view: `${OFFICIAL_SITE}/en-us/board/update/view?articleId=`,
  },
  {
    board: "announcements",
    base: API_GLOBAL,
    alias: "notice_en",
    source: null,
    every: 0,
    walk: DAY,
    kind: null,
    view: `${OFFICIAL_SITE}/en-us/board/notice/view?articleId=`,
  },
  {
    board: "korea",
    base: API_KOREA,
    alias: "update_ko",
    source: "korea",
    every: DAY,
    walk: Number.POSITIVE_INFINITY,
    kind: "korea",
    view: `${OFFICIAL_SITE}/ko-kr/board/update/view?articleId=`,
  },
  {
    board: "taiwan",
    base: API_TAIWAN,
    alias: "update_zh",
    source: "taiwan",
    every: DAY,
    walk: Number.POSITIVE_INFINITY,
    kind: "taiwan",
    view: `${TAIWAN_SITE}/vael2/board/update/view?articleId=`,
  },
];

/** The Chronicle is no board. */
export function boardOf(name: PatchBoardName): PatchBoard | null {
  return BOARDS.find(({ board }) => board === name) ?? null;
}

export function isSwitchedOn({ source }: PatchBoard, sources: PatchSources): boolean {
  return source === null || sources[source];
}

/** Up to 25 posts from before one with that id; "0" asks for the newest. */
export function listAddress({ base, alias }: PatchBoard, previousId: string): string {
  const query = `isVote=true&moreSize=25&moreDirection=BEFORE&previousArticleId=${previousId}`;
  return `${base}/${alias}/article/search/moreArticle?${query}`;
}

export function postAddress({ base, alias }: PatchBoard, id: string): string {
  return `${base}/${alias}/article/${id}`;
}

/** Pages from 1. */
export function chronicleAddress(page: number): string {
  const query = `displayCount=9&productId=VAEL2GLOBAL_UPDATE&country=us&page=${page}`;
  return `${OFFICIAL_SITE}/contentlist/list?${query}`;
}

/** Every milestone links to the one page of them all. */
export const CHRONICLE_PAGE = `${OFFICIAL_SITE}/en-us/history/index`;

/** A post's page for readers; null when its id can't be one. */
export function articleUrl(board: PatchBoardName, id: string): string | null {
  if (board === "chronicle") return CHRONICLE_ID.test(id) ? CHRONICLE_PAGE : null;
  const row = boardOf(board);
  return row && ARTICLE_ID.test(id) ? row.view + id : null;
}
