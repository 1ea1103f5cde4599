import type { FightView, MeterState } from "../../shared/meter/types";

/** What is known of the present: only what is being read tells of it. */

/** The running game is read, and no recording. */
export function isGameRead({ status, source }: Pick<MeterState, "status" | "source">): boolean {
  return status === "reading" && source.kind === "live";
}

/** Whether a fight, or the session, has a "now": its numbers still change. */
export function hasNow(
  { status }: Pick<MeterState, "status">,
  { end }: Pick<FightView, "end">,
): boolean {
  return status === "reading" && end === null;
}
