import type { MeterState } from "../../../shared/meter/types";
import { bridge } from "../../bridge";
import { type PushSource, usePushed } from "../../records/use-pushed";

const isLive = ({ source, status }: MeterState) => source?.kind === "live" && status === "reading";

const LIVE: PushSource<boolean> = {
  listen: listener => bridge.onMeter(state => listener(isLive(state))),
  ask: async () => isLive(await bridge.getMeter()),
};

/** Whether the meter reads the running game. */
export function useMeterLive(): boolean {
  return usePushed(LIVE).value ?? false;
}
