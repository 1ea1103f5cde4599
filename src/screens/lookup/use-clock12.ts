import { bridge } from "../../bridge";
import { type PushSource, usePushed } from "../../records/use-pushed";

const CLOCK12: PushSource<boolean> = {
  listen: listener => bridge.onTimerSettings(({ clock12 }) => listener(clock12)),
  ask: async () => (await bridge.getTimers()).settings.clock12,
};

/** Whether the player reads times as AM and PM. */
export function useClock12(): boolean {
  return usePushed(CLOCK12).value ?? false;
}
