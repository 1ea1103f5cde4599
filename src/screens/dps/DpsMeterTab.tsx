/*
 * Joins the meter's state and the stored settings and hands both to the page, along with the
 * functions that change them. A waiting plate stands there until both have arrived. Ctrl+R resets
 * the meter meanwhile too, as its listener is set up before that check.
 */
import { ctrlLetter } from "../../controls/ctrl-letter";
import { WaitPlate } from "../../controls/StatusPlate";
import { useMeter } from "../../meter/use-meter";
import { useOptimisticSettings } from "../../records/optimistic-settings";
import { usePageEvent } from "../../use-page-event";
import { MeterPage } from "./MeterPage";
import { meterSettings } from "./meter-settings";

export function DpsMeterTab() {
  const { state, control } = useMeter();
  const { settings, change } = useOptimisticSettings(meterSettings);
  useResetKeys(() => control({ type: "reset" }));

  if (!state || !settings) return <WaitPlate line="Reading the meter" />;
  return <MeterPage state={state} settings={settings} change={change} control={control} />;
}

/** Ctrl+R, which would load the page anew. */
function useResetKeys(reset: () => void) {
  usePageEvent("keydown", true, event => {
    if (ctrlLetter(event) !== "R") return;
    // Comes before the check for a repeat, or holding the keys would reset once and then load the
    // page anew.
    event.preventDefault();
    if (!event.repeat) reset();
  });
}
