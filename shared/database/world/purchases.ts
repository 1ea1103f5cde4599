import { dateText } from "../../words/dates";
import { numberText } from "../../words/numbers";

/** How often a thing may be bought. */
export interface PurchaseLimit {
  readonly times: number;
  /** Whose purchases count together. */
  readonly per: "character" | "server" | "account";
  /** When the count starts again; null for never. */
  readonly every: "day" | "week" | "month" | null;
}

/** When a thing is sold: days such as "2026-10-05", or instants in UTC. */
export interface SaleWindow {
  readonly from: string | null;
  readonly to: string | null;
  /** No end is set. */
  readonly open?: true;
  readonly fromWhen?: "after launch" | "after maintenance";
  readonly toWhen?: "before maintenance";
}

/** The publisher's post that a row was read from. */
export interface NoticeRef {
  readonly board: string;
  readonly article: string;
  readonly updatedAt: string;
}

/** "3 a server a week"; null without a limit. */
export function limitText(limit: PurchaseLimit | null | undefined): string | null {
  if (!limit) return null;
  const { times, per, every } = limit;
  const count = times === 1 && !every ? "Once" : numberText(times);
  const whose = per === "account" ? "an account" : `a ${per}`;
  return [count, whose, every && `a ${every}`].filter(Boolean).join(" ");
}

/** "5 Oct 2026 (after maintenance) to 2 Dec 2026" */
export function windowText({ from, to, open, fromWhen, toWhen }: SaleWindow): string {
  const after = fromWhen === "after maintenance" ? ` (${fromWhen})` : "";
  const before = toWhen === "before maintenance" ? ` (${toWhen})` : "";
  const [start, end] = [from && dateText(from) + after, to && dateText(to) + before];
  if (start && end) return `${start} to ${end}`;
  if (start) return open ? `From ${start}, no end set` : `From ${start}`;
  if (end) return `Until ${end}`;
  return open ? "At all times" : "No dates published";
}
