import type { SettingsFile } from "./settings-file";
import { unattended } from "./unattended";

const DELAY_MS = 300;

/** One write for a run of quick changes, such as a window being dragged. */
export class DelayedWrite {
  private isWaiting = false;
  private timer: NodeJS.Timeout | undefined;

  /** The last write failed. Whoever made the change has long been answered, so `onTurn` tells. */
  isUnsaved = false;

  constructor(
    settings: Pick<SettingsFile, "onSaved">,
    private readonly write: () => void,
    private readonly onTurn: () => void,
  ) {
    // Also when it was another owner's write that took the refused change along.
    settings.onSaved(() => this.turn(false));
  }

  /** Writes once no further change came for a moment. */
  soon(): void {
    this.isWaiting = true;
    clearTimeout(this.timer);
    this.timer = setTimeout(
      unattended("settings", () => this.finish()),
      DELAY_MS,
    );
  }

  /** Writes what is still waiting. */
  finish(): void {
    clearTimeout(this.timer);
    if (!this.isWaiting) return;
    this.isWaiting = false;
    try {
      this.write();
    } catch (error) {
      this.turn(true);
      throw error;
    }
  }

  private turn(isUnsaved: boolean): void {
    if (isUnsaved === this.isUnsaved) return;
    this.isUnsaved = isUnsaved;
    this.onTurn();
  }
}
