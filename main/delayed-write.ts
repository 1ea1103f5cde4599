import { unattended } from "./unattended";

const DELAY_MS = 300;

/** One write for a run of quick changes, such as a window being dragged: a debounce. */
export class DelayedWrite {
  private isWaiting = false;
  private timer: NodeJS.Timeout | undefined;

  constructor(private readonly write: () => void) {}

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
    this.write();
  }
}
