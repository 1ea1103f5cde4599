import type { Bridge } from "../shared/bridge";
import { BRIDGE_NAME } from "../shared/constants";
import { browserFallbackBridge, completeBridge } from "./standby-bridge";

const installed = (globalThis as { readonly [BRIDGE_NAME]?: Partial<Bridge> })[BRIDGE_NAME];

/** The pages' one way to the main process. A plain browser has none: it gets defaults. */
export const bridge: Bridge = installed ? completeBridge(installed) : browserFallbackBridge();
