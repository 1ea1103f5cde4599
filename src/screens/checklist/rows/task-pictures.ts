import pictured from "#data/task-pictures.json";
import type { TaskGroup } from "../../../../shared/checklist/types";
import { taskPictureUrl } from "../../../../shared/pictures";
import { GLYPHS, type GlyphName, type IconStrokes } from "../../../controls/icon-paths";

/** The tasks that have a picture of their own; its file is named after the task. */
const TASK_PICTURES: ReadonlySet<string> = new Set(pictured as readonly string[]);

const OWN_MARKS = {
  scroll: [
    [
      "line",
      "M7.25 3.25h9.5a1.75 1.75 0 0 1 0 3.5h-9.5a1.75 1.75 0 0 1 0-3.5ZM7.25 17.25h9.5a1.75 1.75 0 0 1 0 3.5h-9.5a1.75 1.75 0 0 1 0-3.5ZM7 6.75v10.5M17 6.75v10.5M9.75 10.25h4.5M9.75 13.75h4.5",
    ],
  ],
  flask: [
    [
      "line",
      "M9 3.25H15M10.25 3.25V8.75L5.1 17.6A2.25 2.25 0 0 0 7.05 21H16.95A2.25 2.25 0 0 0 18.9 17.6L13.75 8.75V3.25M7.4 15.25H16.6",
    ],
  ],
} satisfies Record<string, IconStrokes>;

type MarkName = GlyphName | keyof typeof OWN_MARKS;

/** Where the group's mark would say less. */
const TASK_MARKS: Readonly<Record<string, MarkName>> = {
  "dimensional-invasion": "rift",
};

const GROUP_MARKS: Readonly<Record<TaskGroup, MarkName>> = {
  rewards: "calendar",
  quests: "scroll",
  events: "star",
  dungeons: "diamond",
  pvp: "blades",
  shop: "bag",
  other: "flask",
};

export function taskPictureOf(id: string): string | null {
  return TASK_PICTURES.has(id) ? taskPictureUrl(`${id}.webp`) : null;
}

/** What stands for a task without a picture; own tasks have no group. */
export function taskMark(id: string, group: TaskGroup | null): IconStrokes {
  const name = group === null ? "clock" : (TASK_MARKS[id] ?? GROUP_MARKS[group]);
  return { ...GLYPHS, ...OWN_MARKS }[name];
}
