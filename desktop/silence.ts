/** How long an update waits for its host. */
const PATIENCE_MS = 60_000;

/** Gives a host up that says nothing for too long. */
export class Silence {
  private readonly timer: NodeJS.Timeout;

  constructor(giveUp: (error: Error) => void) {
    this.timer = setTimeout(() => giveUp(new Error("Request timed out")), PATIENCE_MS);
  }

  /** It has spoken: the time begins anew. */
  broken(): void {
    this.timer.refresh();
  }

  end(): void {
    clearTimeout(this.timer);
  }
}
