import { isCustomId } from "../../shared/timers/custom-timers";
import type { Timer, TimerKind } from "../../shared/timers/types";

const KIND_LABELS: Readonly<Record<TimerKind, string>> = {
  reset: "Reset",
  event: "Event",
  pvp: "PvP",
  boss: "Boss",
  abyss: "Abyss",
  shop: "Shop",
  season: "Season",
};

/** A kind that the table lacks, as a newer schedule may have it, is named by itself. */
export function kindLabel(kind: TimerKind): string {
  return KIND_LABELS[kind] ?? kind;
}

/** The `data-kind` that colours a timer: the player's own have a colour of theirs. */
export function timerKind({ id, kind }: Pick<Timer, "id" | "kind">): TimerKind | "own" {
  return isCustomId(id) ? "own" : kind;
}
