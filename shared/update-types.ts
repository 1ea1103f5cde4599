/** Where the self-update stands. */
export interface UpdateState {
  readonly phase: UpdatePhase;
  /** The version the feed last named. */
  readonly version: string | null;
  /** How much of the download is here, 0 to 100; null when no download runs. */
  readonly percent: number | null;
  /** The last failure in the player's words. */
  readonly error: string | null;
}

export type UpdatePhase =
  | "idle"
  /** The program was not installed, so it can't replace itself. */
  | "unavailable"
  | "checking"
  | "downloading"
  /** Downloaded; it is installed when the program quits. */
  | "ready"
  /** The last check or download failed. The next check begins anew. */
  | "error";

export const NO_UPDATE: UpdateState = { phase: "idle", version: null, percent: null, error: null };
