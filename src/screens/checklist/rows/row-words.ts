import { nextReset } from "../../../../shared/checklist/resets";
import {
  type ChecklistRow,
  inPeriod,
  type RowGroup,
  type Show,
} from "../../../../shared/checklist/rows";
import type { ChecklistTask, MapName, TaskPost } from "../../../../shared/checklist/types";
import type { RegionId } from "../../../../shared/regions";
import type { OnceProgress } from "../../../../shared/timers/progress";
import type { TimerFile } from "../../../../shared/timers/types";
import { DAY } from "../../../../shared/units";
import { MONTHS } from "../../../../shared/words/dates";
import { countdownWords, spanWords } from "../../../../shared/words/spans";

export const CADENCE_WORDS: Readonly<Record<ChecklistTask["cadence"], string>> = {
  daily: "Daily",
  weekly: "Weekly",
  charge: "Charge",
};

type MapNames = Readonly<Record<string, MapName>>;

export function cadenceScopeWords({ cadence, scope }: ChecklistRow): string {
  return `${CADENCE_WORDS[cadence]} · ${scope === "server" ? "Per server" : "Each character's"}`;
}

/** The tip says on which character the task is done best. */
export function isMainTip(task: ChecklistTask | null): boolean {
  return /\bon your main\b/i.test(task?.tip ?? "");
}

/** The map whose clears the game counts for a row. */
export function wiredMap({ task }: ChecklistRow, maps: MapNames): string | null {
  const map = task?.wire?.map;
  return map !== undefined && Object.hasOwn(maps, map) ? (maps[map]?.name ?? null) : null;
}

export const spanOfPeriod = ({ period }: ChecklistRow) =>
  period === "weekly" ? "this week" : "today";

/** Krao Cave ×4 this week */
export function runsWords(row: ChecklistRow, maps: MapNames): string | null {
  const map = wiredMap(row, maps);
  return map !== null && row.runs > 0 ? `${map} ×${row.runs} ${spanOfPeriod(row)}` : null;
}

/** Who ticked a row that the server shares, if that was another character. */
export function doneOnWords({ done, by }: ChecklistRow): string | null {
  return done && by !== null ? `Done on ${by}` : null;
}

/** Where a task's facts come from. */
export function sourceWords(
  { post: key, confidence }: ChecklistTask,
  posts: Readonly<Record<string, TaskPost>>,
): string {
  const post = posts[key ?? ""];
  const named = post && `NC's post of ${postDateWords(post.date)} · ${post.title}`;
  if (confidence === "official") return named ?? "From NC's own posts.";
  return named
    ? `As the community reports it; named in ${named}.`
    : "As the community reports it; the game has the last word.";
}

/** 5 Mar, of "2026-03-05" */
function postDateWords(date: string): string {
  const [, month, day] = /^\d{4}-(\d\d)-(\d\d)$/.exec(date) ?? [];
  const name = MONTHS[Number(month) - 1];
  return name ? `${Number(day)} ${name}` : date;
}

/** How long a season lasts or when it comes; null once it is over. */
export function seasonWords({ started, ended, endsIn, startsIn }: OnceProgress): string | null {
  if (ended) return null;
  if (!started) return `Starts in ${spanWords(startsIn)}`;
  return endsIn < DAY ? `Ends in ${countdownWords(endsIn)}` : `${spanWords(endsIn)} left`;
}

/** When the first of the listed rows opens again, once all of them are done. */
export function allDoneUntil(
  rows: readonly ChecklistRow[],
  show: Show,
  file: TimerFile,
  region: RegionId,
  now: number,
): number | null {
  const listed = rows.filter(row => !row.hidden && inPeriod(row, show));
  if (listed.length === 0 || listed.some(({ done }) => !done)) return null;
  const kinds = new Set(listed.map(({ resetsAt }) => resetsAt));
  return Math.min(...[...kinds].map(kind => nextReset(kind, file, region, now)));
}

export function sectionTitle({ key }: RowGroup, show: Show): string {
  if (key === "all") return show === "weekly" ? "Weekly" : "Daily";
  return { high: "High priority", daily: "Daily", weekly: "Weekly", custom: "Custom" }[key];
}
