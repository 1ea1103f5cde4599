import type { MeterState } from "../../shared/meter/types";
import { counted } from "../../shared/words/numbers";
import { pastFights } from "./views";

/**
 * What a press asks that takes the evening's fights away; null while there is nothing to lose. `to` says
 * what it does: "reset".
 */
export function lossQuestion(state: MeterState | null, to: string): string | null {
  const { length } = pastFights(state);
  if (length > 0)
    return `Press again: ${counted(length, "past fight")} ${length > 1 ? "go" : "goes"} too`;
  return state?.fight?.boss ? againTo(to) : null;
}

export function againTo(deed: string): string {
  return `Press again to ${deed}`;
}
