import { bridge } from "../../bridge";
import { isGameRead } from "../../meter/reading";
import { type PushSource, usePushed } from "../../records/use-pushed";

const LIVE: PushSource<boolean> = {
  listen: listener => bridge.onMeter(state => listener(isGameRead(state))),
  ask: async () => isGameRead(await bridge.getMeter()),
};

/** Whether the meter reads the running game. */
export function useMeterLive(): boolean {
  return usePushed(LIVE).value ?? false;
}
