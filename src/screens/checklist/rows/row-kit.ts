import type { ResetKind, Resets } from "../../../../shared/checklist/resets";
import type { ChecklistView, CustomTask } from "../../../../shared/checklist/types";
import type { Timer, TimerSettings } from "../../../../shared/timers/types";
import type { TimerStates } from "../../../timers/use-timer-states";
import type { RowPatch } from "./row-patches";

/** What the tab shares with all its rows. No tick changes it: all of them would be drawn anew. */
export interface RowKit extends Pick<ChecklistView, "maps" | "posts"> {
  /** The key of the character whose rows they are. */
  readonly owner: string;
  /** The game may tick rows. */
  readonly wireTicks: boolean;
  readonly timerSettings: TimerSettings;
  /** The schedule's timers by id. */
  readonly timers: ReadonlyMap<string, Timer>;
  /** Where the timers stand that rows count down to. */
  readonly timerStates: TimerStates;
  /** The next turnovers. */
  readonly resets: Resets;
  /** When each of them comes, in words. */
  readonly resetTimes: Readonly<Record<ResetKind, string>>;
  /** The tasks that the character hides at this moment; undefined once it is gone. */
  readonly hiddenNow: () => readonly string[] | undefined;
  /** Changes the character. */
  readonly change: (patch: RowPatch) => void;
  readonly openTimer: (id: string) => void;
  readonly onEdit: (task: CustomTask) => void;
  readonly onDelete: (task: CustomTask) => void;
}

/** The id of a task's row within the page, for links that scroll to it. */
export const taskRowId = (id: string) => `task-${id}`;
