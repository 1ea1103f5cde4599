import type { ChecklistSettings } from "./types";

export function defaultChecklistSettings(): ChecklistSettings {
  return {
    characters: [],
    shown: null,
    doneToBottom: true,
    showHidden: false,
    show: "both",
    beforeResetAlert: true,
    beforeResetMinutes: 60,
    wireTicks: true,
    chargeSuggest: false,
  };
}
