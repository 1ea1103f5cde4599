import type { RegionId } from "../regions";
import { GRACE_MS } from "../timers/alerts";
import { windowsBetween, zoneFor } from "../timers/schedule";
import type { DueAlert, Timer, TimerFile } from "../timers/types";
import { DAY, MINUTE } from "../units";
import { counted } from "../words/numbers";
import { durationWords } from "../words/spans";
import { chargeOf, chargesLost } from "./charges";
import { nextResets, RESET_KINDS, RESETS, type ResetKind, type Resets } from "./resets";
import { type ChecklistRow, isCounted, rowsOf } from "./rows";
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
  if (!settings.beforeResetAlert) return null;
  const lead = settings.beforeResetMinutes;
  const resets = nextResets(file, region, now);
  const reset = resets.daily;
  const chance = lastChances(resets, file, region).find(({ end }) => {
    const at = end - lead * MINUTE;
    return now >= at && now < Math.min(at + GRACE_MS, end);
  });
  if (!chance) return null;

  const rows = rowsOf(settings, character, tasks, file, region, now).filter(isCounted);
  const left = rows.filter(row => !row.done && resets[row.resetsAt] <= reset);
  // Of turnovers that come before the daily reset, only those with something left are told of.
  if (chance.kind !== "daily" && left.every(row => row.resetsAt !== chance.kind)) return null;
  const held = rows
    .flatMap(row => {
      const { name, charges } = row;
      return charges ? [{ name, charges, lost: lostUntil(reset, row, now) }] : [];
    })
    .sort((a, b) => b.lost - a.lost || b.charges - a.charges)
    .slice(0, CHARGES_NAMED);
  if (left.length === 0 && held.length === 0) return null;

  const leftWords =
    left.length === 0 ? "Every task done" : `${counted(left.length, "task")} left before the reset`;
  return {
    // One a day, whichever turnover it counts back from.
    key: `checklist:${reset}`,
    timer: CHECKLIST_ALERT,
    moment: "lead",
    lead,
    start: chance.end,
    at: chance.end - lead * MINUTE,
    tone: null,
    title: `${chance.comes} in ${durationWords(lead)} · ${character.name}`,
    body: [leftWords, ...held.map(({ name, charges }) => `${name} ${charges} unused`)].join(" · "),
  };
}

interface LastChance {
  readonly kind: ResetKind;
  readonly comes: string;
  /** Until then something can be done for the rows that the turnover clears. */
  readonly end: number;
}

/** The daily reset, and the turnovers before it: where the servers are down by then, the start of that is what counts. */
function lastChances(resets: Resets, file: TimerFile, region: RegionId): LastChance[] {
  const kinds = RESET_KINDS.filter(kind => kind === "daily" || resets[kind] < resets.daily);
  return kinds.map(kind => {
    const end = resets[kind];
    const down = maintenanceAt(end, file, region);
    return down === null
      ? { kind, comes: RESETS[kind].comes, end }
      : { kind, comes: "Maintenance", end: down };
  });
}

/** When the maintenance began that runs at an instant; null when none does. */
function maintenanceAt(at: number, file: TimerFile, region: RegionId): number | null {
  const timer = file.timers.find(({ id }) => id === "weekly-maintenance");
  if (!timer) return null;
  const zone = zoneFor(timer.rule.clock, file, region);
  return windowsBetween(timer, zone, at - DAY, at).find(({ end }) => end > at)?.start ?? null;
}

/** How many charges of a row land on a full count until then. */
function lostUntil(reset: number, { task, charge }: ChecklistRow, now: number): number {
  const refill = task && chargeOf(task);
  return refill && charge ? chargesLost(charge, refill, now, reset) : 0;
}
