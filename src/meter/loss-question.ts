import type { MeterState } from "../../shared/meter/types";
import { counted } from "../../shared/words/numbers";
import { pastFights } from "./views";

/** What a press asks first that takes the evening's fights away. `to` says what it does: "reset". */
export function lossQuestion(state: MeterState | null, to: string): string {
  const { length } = pastFights(state);
  if (length === 0) return `Press again to ${to}`;
  return `Press again: ${counted(length, "past fight")} ${length > 1 ? "go" : "goes"} too`;
}
