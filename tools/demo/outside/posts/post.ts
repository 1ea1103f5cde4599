import { createHash } from "node:crypto";
import { ASSET_DOMAIN } from "../../../../shared/hosts";
import { DAY } from "../../../../shared/units";

/** A board by the name that its service gives it. */
export type BoardAlias = "update_en" | "notice_en" | "update_ko" | "update_zh";

export interface Post {
  readonly id: string;
  readonly board: BoardAlias;
  readonly title: string;
  /** In milliseconds, as are all instants here. */
  readonly postedAt: number;
  /** Null for a post that stays as it was. */
  readonly editedAt: number | null;
  /** File names of its pictures. */
  readonly pictures: readonly string[];
  /** The editor's HTML. */
  readonly body: () => string;
}

export const WEEK = 7 * DAY;

/** Made of the instant and the title, as unlike any other as the boards' own ids. */
export function postId(title: string, postedAt: number): string {
  const seconds = Math.floor(postedAt / 1000);
  const rest = createHash("sha256").update(`${title} ${seconds}`).digest("hex").slice(0, 16);
  return seconds.toString(16).padStart(8, "0") + rest;
}

/** Lists show small copies of the pictures that a body shows large. */
export function pictureAddress(size: "small" | "large", file: string): string {
  const host = size === "small" ? "thumbs" : "community";
  return `https://${host}.${ASSET_DOMAIN}/vael2/board/${size}/${file}`;
}
