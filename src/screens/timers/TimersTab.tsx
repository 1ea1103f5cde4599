/*
 * Picks what the tab shows from the view of useTimers: a plate while there is none, a failure
 * plate without timers, else the page.
 */
import { StatusPlate, WaitPlate } from "../../controls/StatusPlate";
import { TimersPage } from "./TimersPage";
import { useTimers } from "./use-timers";

export function TimersTab() {
  const { view, ...actions } = useTimers();
  if (!view) return <WaitPlate line="Reading the schedule" />;
  if (view.file.timers.length === 0) {
    return (
      <StatusPlate title="Timers & Alerts" line="The schedule did not load. Restart the app." />
    );
  }
  return <TimersPage view={view} {...actions} />;
}
