import { applyChecklistPatch, emptyChecklistView } from "../../../shared/checklist/settings";
import type {
  ChecklistPatch,
  ChecklistState,
  ChecklistView,
} from "../../../shared/checklist/types";
import { bridge } from "../../bridge";
import { type OptimisticStore, optimisticStore } from "../../records/optimistic-store";

/** The newest push: it says who is being played even while a change waits for its answer. */
let pushed: ChecklistState | null = null;

/** The page's one copy of the checklist. */
export const checklistStore: OptimisticStore<ChecklistView, ChecklistPatch> = optimisticStore({
  start: emptyChecklistView(),
  async ask() {
    pushed = null;
    const view = await bridge.getChecklist();
    // A push that came first is newer than the answer.
    return { ...view, ...(pushed as ChecklistState | null) };
  },
  listen: listener =>
    void bridge.onChecklist(state => {
      pushed = state;
      const { status, value } = checklistStore.record();
      if (status === "ready") listener({ ...value, ...state });
    }),
  apply: (view, patch) => ({
    ...view,
    settings: applyChecklistPatch(view.settings, patch, view.tasks),
  }),
  async send(patch) {
    const settings = await bridge.setChecklist(patch);
    return { ...checklistStore.now(), ...pushed, settings };
  },
});
