import { useCallback } from "react";
import type { MeterControl } from "../../shared/meter/settings";
import type { MeterState } from "../../shared/meter/types";
import { bridge } from "../bridge";
import { type PushSource, usePushed } from "../records/use-pushed";

const METER: PushSource<MeterState> = {
  listen: listener => bridge.onMeter(listener),
  ask: () => bridge.getMeter(),
};

/** Done once the state shows what came of it. */
export type ControlMeter = (control: MeterControl) => Promise<void>;

/** The meter's state, null until it has been read, and the way to ask something of the meter. */
export function useMeter() {
  const { value: state, take } = usePushed(METER);
  const control: ControlMeter = useCallback(
    async command => take(await bridge.controlMeter(command)),
    [take],
  );
  return { state, control };
}
