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
const FIGHT_LOOK_MS = 10_000;

export interface UpdatesDoors {
  readonly updater: Updater;
  readonly push: Push;
  /** The game needs the line for itself. */
  readonly isFighting: () => boolean;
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
    if (event.kind === "available") this.download(event.version);
    else this.set(stateAfter(event));
  }

  private download(version: string): void {
    const { updater, isFighting } = this.doors;
    const waits = isFighting();
    this.set({ phase: "downloading", version, percent: waits ? null : 0, error: null });
    const again = unattended("updates", () => this.download(version));
    if (waits) setTimeout(again, FIGHT_LOOK_MS);
    else updater.download().catch(error => this.fail("download failed", error));
  }

  /** What ends a check or a download is mostly told twice: by an event and by the work itself. */
  private fail(what: string, error: unknown): void {
    console.error(`updates: ${what}`, error);
    if (!this.busy) return;
    this.busy = false;
    const phase = this.state.phase === "downloading" ? "broken" : "error";
    this.set({ phase, percent: null, error: describeUpdateError(error) });
  }

  private set(change: Partial<UpdateState>): void {
    this.state = { ...this.state, ...change };
    this.doors.push(CH.updatePush, this.state);
  }
}

function stateAfter(
  event: Exclude<UpdaterEvent, { kind: "error" | "available" }>,
): Partial<UpdateState> {
  switch (event.kind) {
    case "checking":
      return { phase: "checking", error: null };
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
  const code = String(recordOf(error).code);
  const text = error instanceof Error ? error.message : String(error);
  const [, sentence] = SENTENCES.find(([sign]) => sign.test(code) || sign.test(text)) ?? [];
  return sentence ?? (text.split("\n", 1)[0]?.trim().slice(0, 160) || "Unknown error.");
}

const { hostname: HOST } = new URL(FEED_URL);

/** By the component's codes and words, and by those of the system. The first that fits holds. */
const SENTENCES: readonly (readonly [RegExp, string])[] = [
  [
    /ERR_UPDATER_INVALID_SIGNATURE|not signed by the application owner/i,
    "The update is not signed by Corvanta, so it was refused.",
  ],
  [
    /ERR_UPDATER_UNCHECKED_SIGNATURE/,
    "Windows could not check who signed the update, so it was not installed.",
  ],
  [/No files provided/, "The update feed names no file to download."],
  [
    /ERR_UPDATER_(INVALID_UPDATE_INFO|INVALID_VERSION|NO_CHECKSUM)|Cannot parse update info/,
    "The update feed could not be read.",
  ],
  [/sha512|checksum/i, "The download did not match the published checksum, so it was refused."],
  [/ENOSPC/, "The disk has no room for the update."],
  [/Request timed out/, `${HOST} did not answer in time.`],
  [
    /ENOTFOUND|ECONNREFUSED|ECONNRESET|ETIMEDOUT|EAI_AGAIN|net::ERR|getaddrinfo/i,
    `Could not reach ${HOST}.`,
  ],
  [/HttpError: 404|status 404|\b404\b/, "The update feed is missing (404)."],
];
