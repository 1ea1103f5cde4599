import { unattended } from "./unattended";

const DELAY_MS = 300;

/** One write for a run of quick changes, such as a window being dragged. */
export class DelayedWrite {
  private timer: NodeJS.Timeout | null = null;

  constructor(private readonly write: () => void) {}

  /** Writes once no further change came for a moment. */
  soon(): void {
    if (this.timer) clearTimeout(this.timer);
    this.timer = setTimeout(
      unattended("settings", () => this.finish()),
      DELAY_MS,
    );
  }

  /** Writes what is still waiting. */
  finish(): void {
    if (!this.timer) return;
    clearTimeout(this.timer);
    this.timer = null;
    this.write();
  }
}
