import { createHash } from "node:crypto";
import type { NoticeRef, PurchaseLimit } from "../../../shared/database/world/purchases";

/** Reads "3 character week"; without the last word a limit holds for good. */
export function limitIn(cell: string): PurchaseLimit {
  const [, times, per, every] =
    /^(\d+) (character|server|account)(?: (day|week|month))?$/.exec(cell) ?? [];
  if (!times) throw new Error(`"${cell}" is no limit`);
  return {
    times: Number(times),
    per: per as PurchaseLimit["per"],
    every: (every as PurchaseLimit["every"]) ?? null,
  };
}

/** The post that a thing was read from, as the publisher's boards number theirs. */
export function noticeOf(board: string, title: string): NoticeRef {
  const article = createHash("sha256").update(`${board} ${title}`).digest("hex").slice(0, 24);
  return { board, article, updatedAt: "2026-09-30T06:30:00.000Z" };
}
