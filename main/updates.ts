import type { Updater, UpdaterEvent } from "../desktop/types";
import { CH } from "../shared/channels";
import { FEED_URL } from "../shared/hosts";
import { HOUR } from "../shared/units";
import { recordOf } from "../shared/untrusted";
import { NO_UPDATE, type UpdateState } from "../shared/update-types";
import type { Push } from "./push";
import { unattended } from "./unattended";

const FIRST_CHECK_MS = 20_000;
const CHECK_EVERY_MS = 6 * HOUR;

export interface UpdatesDoors {
  readonly updater: Updater;
  readonly push: Push;
}

/** Keeps the installed program current from its maker's feed. */
export class Updates {
  private state: UpdateState = NO_UPDATE;
  private wired = false;
  /** A check or the download it began is running. */
  private busy = false;
  /** A newer version is downloaded. That stays so for the rest of the run. */
  private ready = false;
  private timers: NodeJS.Timeout[] = [];

  constructor(private readonly doors: UpdatesDoors) {}

  get(): UpdateState {
    return this.state;
  }

  start(): void {
    if (!this.doors.updater.available) {
      this.set({ phase: "unavailable" });
      return;
    }
    const check = unattended("updates", () => this.check());
    this.timers = [setTimeout(check, FIRST_CHECK_MS), setInterval(check, CHECK_EVERY_MS)];
  }

  /** Ends the checks by the clock; the player can still ask for one. */
  stop(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers = [];
  }

  async check(): Promise<UpdateState> {
    if (!this.doors.updater.available || this.busy || this.ready) return this.state;
    this.busy = true;
    try {
      this.wire();
      await this.doors.updater.check();
    } catch (error) {
      this.fail("check failed", error);
    }
    return this.state;
  }

  /** Quits, installs the downloaded version and starts again. */
  apply(): void {
    if (this.ready) this.doors.updater.quitAndInstall();
  }

  private wire(): void {
    if (this.wired) return;
    this.doors.updater.setFeed(FEED_URL);
    this.doors.updater.on(event => this.follow(event));
    this.wired = true;
  }

  private follow(event: UpdaterEvent): void {
    if (event.kind === "error") {
      this.fail("error", event.error);
      return;
    }
    if (event.kind === "not-available" || event.kind === "downloaded") this.busy = false;
    if (event.kind === "downloaded") this.ready = true;
    this.set(stateAfter(event));
    if (event.kind === "available") {
      this.doors.updater.download().catch(error => this.fail("download failed", error));
    }
  }

  /** What ends a check or a download is mostly told twice: by an event and by the work itself. */
  private fail(what: string, error: unknown): void {
    console.error(`updates: ${what}`, error);
    if (!this.busy) return;
    this.busy = false;
    this.set({ phase: "error", percent: null, error: describeUpdateError(error) });
  }

  private set(change: Partial<UpdateState>): void {
    this.state = { ...this.state, ...change };
    this.doors.push(CH.updatePush, this.state);
  }
}

function stateAfter(event: Exclude<UpdaterEvent, { kind: "error" }>): Partial<UpdateState> {
  switch (event.kind) {
    case "checking":
      return { phase: "checking", error: null };
    case "available":
      return { phase: "downloading", version: event.version, percent: 0, error: null };
    case "not-available":
      return { phase: "idle", version: event.version, percent: null, error: null };
    case "progress":
      return { percent: Math.round(event.percent) };
    case "downloaded":
      return { phase: "ready", version: event.version, percent: 100, error: null };
  }
}

/** A failure in one sentence for the player. */
export function describeUpdateError(error: unknown): string {
  const text = error instanceof Error ? error.message : String(error);
  const isUnsigned = recordOf(error).code === "ERR_UPDATER_INVALID_SIGNATURE";
  if (isUnsigned || /not signed by the application owner/i.test(text)) {
    return "The update is not signed by Corvanta, so it was refused.";
  }
  if (/sha512|checksum/i.test(text)) {
    return "The download did not match the published checksum, so it was refused.";
  }
  if (/ENOTFOUND|ECONNREFUSED|ECONNRESET|ETIMEDOUT|EAI_AGAIN|net::ERR|getaddrinfo/i.test(text)) {
    return `Could not reach ${new URL(FEED_URL).hostname}.`;
  }
  if (/HttpError: 404|status 404|\b404\b/.test(text)) return "The update feed is missing (404).";
  return text.split("\n", 1)[0]?.trim().slice(0, 160) || "Unknown error.";
}
