import { isCustomId } from "../timers/custom-timers";
import { isRecord, isWhole, oneLine, recordOf } from "../untrusted";
import { nameFrom } from "./characters";
import type { CustomTask } from "./types";

/** Own tasks of one character. */
export const MAX_CUSTOM_TASKS = 40;
export const CUSTOM_COUNT_MAX = 99;
export const NOTE_MAX = 120;

/** The own tasks of an untrusted list, as many as there is room for; null when it is no list. */
export function ownTasksFrom(sent: unknown, newId: () => string): CustomTask[] | null {
  if (!Array.isArray(sent)) return null;
  const tasks = new Map<string, CustomTask>();
  for (const member of sent) {
    if (tasks.size === MAX_CUSTOM_TASKS) break;
    const fields = fieldsFrom(member);
    if (!fields) continue;
    let { id } = recordOf<CustomTask>(member);
    while (typeof id !== "string" || !isCustomId(id) || tasks.has(id)) id = newId();
    tasks.set(id, { id, ...fields });
  }
  return [...tasks.values()];
}

function fieldsFrom(sent: unknown): Omit<CustomTask, "id"> | null {
  if (!isRecord<CustomTask>(sent)) return null;
  const { cadence, count = 1, note: typed = "" } = sent;
  const name = nameFrom(sent.name);
  const note = oneLine(typed, Number.POSITIVE_INFINITY);
  if (name === null || (cadence !== "daily" && cadence !== "weekly")) return null;
  if (!isWhole(count, 1, CUSTOM_COUNT_MAX)) return null;
  if (typeof typed !== "string" || note.length > NOTE_MAX) return null;
  return { name, cadence, count, note };
}
