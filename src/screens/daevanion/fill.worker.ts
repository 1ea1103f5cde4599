/**
 * Fills boards beside the page's own thread. It has only what a message brings: no
 * module here may load the boards or the catalog.
 */
import type { Board } from "../../../shared/catalog/board";
import { warmMachines } from "../../../shared/daevanion/fill/machine";
import type { FillRequest } from "../../../shared/daevanion/fill/request";
import { answerFill } from "./answer-fill";

/** Asks for nothing but to be ready for these boards. */
export interface WarmRequest {
  readonly warm: readonly Board[];
}

addEventListener("message", ({ data }: MessageEvent<FillRequest | WarmRequest>) => {
  if ("warm" in data) warmMachines(data.warm);
  else postMessage(answerFill(data));
});
