import { isCustomId } from "../../shared/timers/custom-timers";
import type { Timer, TimerKind } from "../../shared/timers/types";

export const KIND_LABELS: Readonly<Record<TimerKind, string>> = {
  reset: "Reset",
  event: "Event",
  pvp: "PvP",
  boss: "Boss",
  abyss: "Abyss",
  shop: "Shop",
  season: "Season",
};

/** The `data-kind` that colours a timer: the player's own have a colour of theirs. */
export function timerKind({ id, kind }: Pick<Timer, "id" | "kind">): TimerKind | "own" {
  return isCustomId(id) ? "own" : kind;
}
