import type { DungeonKind } from "../../../shared/database/dungeons/dungeons";
import type { Instance } from "./instances";
import { taskId } from "./schedule";

const TASKS: Readonly<Partial<Record<DungeonKind, string>>> = {
  seal: "daeva-pass-exp",
  daily: "daily-dungeons",
  bosschallenge: "nightmare",
};

/** The tasks of the checklist that a clear counts for. */
export function tasksOf({ kind, category }: Instance): string[] {
  if (category === "expedition")
    return ["expedition-exploration", "expedition-conquest"].map(taskId);
  if (category === "transcendence") return [taskId("transcendence")];
  if (category === "ascension") return [taskId("ascension-trial")];
  const task = TASKS[kind];
  return task ? [taskId(task)] : [];
}
