import { useEffect } from "react";
import { bridge } from "../../bridge";
import { StatusPlate, WaitPlate } from "../../controls/StatusPlate";
import { useOptimisticStore } from "../../records/optimistic-store";
import { useSchedule } from "../../timers/use-schedule";
import { ChecklistPage } from "./ChecklistPage";
import { checklistStore } from "./checklist-store";

export function ChecklistTab() {
  const { value: view, status } = useOptimisticStore(checklistStore);
  const schedule = useSchedule();
  // Each look has the official matches renewed that are a day old; what comes of it is pushed.
  useEffect(() => void bridge.getChecklist(), []);

  if (status !== "ready" || !schedule) return <WaitPlate line="Reading the checklist" />;
  if (view.tasks.length === 0) {
    return <StatusPlate title="Checklist" line="The checklist did not load. Restart the app." />;
  }
  return <ChecklistPage view={view} schedule={schedule} />;
}
