import type { UpdateState } from "../../shared/update-types";
import { bridge } from "../bridge";
import type { PushSource } from "./use-pushed";

/** How the program's own update is getting on. */
export const UPDATES: PushSource<UpdateState> = {
  listen: listener => bridge.onUpdate(listener),
  ask: () => bridge.getUpdate(),
};
