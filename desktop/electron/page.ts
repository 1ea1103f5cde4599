import { type Messenger, makeBridge } from "../../shared/bridge";
import { BRIDGE_NAME } from "../../shared/constants";
import { hearSight } from "../page-sight";

/** Gives the page its bridge; runs in the page's own world. */
export function install(messenger: Messenger): void {
  Object.defineProperty(globalThis, BRIDGE_NAME, {
    value: Object.freeze(makeBridge(messenger)),
    enumerable: true,
  });
  hearSight(messenger);
}
