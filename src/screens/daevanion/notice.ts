/** What became of the player's last step, for a few seconds. */
export interface Notice {
  readonly words: string;
  readonly undo?: () => void;
  readonly isWarning?: boolean;
  /** The class that it is about; left out, it stands beside any. */
  readonly classKey?: string;
}

/** Null takes the last one back. */
export type Say = (notice: Notice | null) => void;

export const NOTICE_MS = 8000;
