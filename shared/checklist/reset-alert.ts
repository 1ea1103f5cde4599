import type { RegionId } from "../regions";
import { GRACE_MS } from "../timers/alerts";
import type { DueAlert, Timer, TimerFile } from "../timers/types";
import { DAY, MINUTE } from "../units";
import { counted } from "../words/numbers";
import { durationWords } from "../words/spans";
import { chargesLost } from "./charges";
import { nextResets, RESET_KINDS, RESETS } from "./resets";
import { type ChecklistRow, isCounted, rowsOf } from "./rows";
import { nameAmong } from "./server-words";
import { stateFor } from "./sharing";
import type { ChecklistCharacter, ChecklistSettings, ChecklistTask } from "./types";

/** How many tasks the alert names for the charges they still hold. */
const CHARGES_NAMED = 3;
/** Who has not ticked a task for so long doesn't follow it. */
const FOLLOWED_MS = 8 * DAY;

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

/** What a turnover is about to clear on a character, while its moment lasts. */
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
  // Of turnovers that come together the daily one is the first, and tells of all.
  const kind = RESET_KINDS.find(kind => {
    const at = resets[kind] - lead * MINUTE;
    return now >= at && now < at + GRACE_MS;
  });
  if (!kind) return null;

  const reset = resets[kind];
  const isDaily = kind === "daily";
  // The daily reset concerns everybody; a turnover apart from it, only who ticks what it clears.
  const isFollowed = ({ id, scope }: ChecklistRow) =>
    isDaily || (stateFor(settings, character, id, scope, now)?.value.at ?? 0) > now - FOLLOWED_MS;
  const rows = rowsOf(settings, character, tasks, file, region, now).filter(isCounted);
  const left = rows.filter(row => !row.done && resets[row.resetsAt] <= reset && isFollowed(row));
  // Charges are told of once a day.
  const held = (isDaily ? rows : [])
    .flatMap(row => {
      const { name, charges } = row;
      return charges ? [{ name, charges, lost: lostUntil(reset, row, now) }] : [];
    })
    .sort((a, b) => b.lost - a.lost || b.charges - a.charges)
    .slice(0, CHARGES_NAMED);
  if (left.length === 0 && held.length === 0) return null;

  // On most days the week's tasks have time.
  const isAllDone = rows.every(({ done }) => done);
  const count = left.length === 0 ? "No task" : counted(left.length, "task");
  const leftWords = isAllDone
    ? "Every task done"
    : `${count} left ${isDaily ? "before the reset" : "until then"}`;
  return {
    key: `checklist:${reset}`,
    timer: CHECKLIST_ALERT,
    moment: "lead",
    lead,
    start: reset,
    at: reset - lead * MINUTE,
    tone: null,
    title: `${RESETS[kind].comes} in ${durationWords(lead)} · ${nameAmong(character, settings.characters)}`,
    body: [leftWords, ...held.map(({ name, charges }) => `${name} ${charges} unused`)].join(" · "),
  };
}

/** How many charges of a row land on a full count until then. */
function lostUntil(reset: number, { refill, charge }: ChecklistRow, now: number): number {
  return refill && charge ? chargesLost(charge, refill, now, reset) : 0;
}
