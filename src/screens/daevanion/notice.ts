import type { Notice } from "../../moments/use-notice";

/** What the planner tells of the player's last step. */
export interface PlannerNotice extends Notice {
  readonly isWarning?: boolean;
  /** The class that it is about; left out, it stands beside any. */
  readonly classKey?: string;
}

/** Null takes the last one back. */
export type Say = (notice: PlannerNotice | null) => void;
