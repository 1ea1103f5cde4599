import type { RegionId } from "../regions";
import { GRACE_MS } from "../timers/alerts";
import type { DueAlert, Timer, TimerFile } from "../timers/types";
import { MINUTE } from "../units";
import { counted } from "../words/numbers";
import { durationWords } from "../words/spans";
import { nextResets } from "./resets";
import { rowsOf } from "./rows";
import type { ChecklistCharacter, ChecklistSettings, ChecklistTask } from "./types";

/** How many tasks the alert names for the charges they still hold. */
const CHARGES_NAMED = 3;

/** Stands for the checklist in its alert. The alert's instants are its own, not this rule's. */
const CHECKLIST_ALERT: Timer = {
  id: "checklist",
  name: "Checklist",
  kind: "reset",
  rule: { type: "daily", clock: "utc", at: ["07:00"] },
  minutes: 0,
  line: "",
  about: [],
  alertDefault: true,
};

/** What the daily reset is about to clear on a character, while its moment lasts. */
export function beforeResetAlert(
  settings: ChecklistSettings,
  character: ChecklistCharacter,
  tasks: readonly ChecklistTask[],
  file: TimerFile,
  region: RegionId,
  now: number,
): DueAlert | null {
  const { beforeResetAlert: isOn, beforeResetMinutes: lead } = settings;
  const resets = nextResets(file, region, now);
  const reset = resets.daily;
  const at = reset - lead * MINUTE;
  if (!isOn || now < at || now >= at + GRACE_MS) return null;

  const rows = rowsOf(settings, character, tasks, file, region, now).filter(row => !row.hidden);
  const left = rows.filter(row => !row.done && resets[row.resetsAt] <= reset).length;
  const held = rows
    .flatMap(({ name, charges }) => (charges ? [{ name, charges }] : []))
    .sort((a, b) => b.charges - a.charges)
    .slice(0, CHARGES_NAMED);
  if (left === 0 && held.length === 0) return null;

  const leftWords =
    left === 0 ? "Every task done" : `${counted(left, "task")} left before the reset`;
  return {
    key: `checklist:${reset}`,
    timer: CHECKLIST_ALERT,
    moment: "lead",
    lead,
    start: reset,
    at,
    tone: null,
    title: `Daily reset in ${durationWords(lead)} · ${character.name}`,
    body: [leftWords, ...held.map(({ name, charges }) => `${name} ${charges} unused`)].join(" · "),
  };
}
