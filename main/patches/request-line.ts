import { MAKER_SITE, PATCH_HOSTS } from "../../shared/hosts";
import { type Fetch, type GuidedFetch, guidedFetch } from "../guided-fetch";
import { HttpError, jsonAnswer } from "../json-answer";

const REQUEST_GAP_MS = 1_000;
const TIMEOUT_MS = 15_000;

export interface RequestDoors {
  readonly fetch: Fetch;
  readonly now: () => number;
  readonly version: string;
  readonly sleep: (ms: number) => Promise<unknown>;
}

/** Asks the publisher's services politely: whoever wants something, one request begins in a second. */
export class RequestLine {
  /** Each begins its request. */
  private readonly waiting: (() => void)[] = [];
  private isServing = false;
  private lastAsk = Number.NEGATIVE_INFINITY;
  private readonly fetch: GuidedFetch;

  constructor(private readonly doors: RequestDoors) {
    this.fetch = guidedFetch(doors.fetch, host => PATCH_HOSTS.includes(host));
  }

  /** The answer's JSON. The requests begin in the order of asking, but what the player looks at comes first. */
  json(address: string, isLookedAt = false): Promise<unknown> {
    return new Promise((answer, fail) => {
      const begin = () => void this.ask(address).then(answer, fail);
      if (isLookedAt) this.waiting.unshift(begin);
      else this.waiting.push(begin);
      if (!this.isServing) void this.serve();
    });
  }

  private async ask(address: string): Promise<unknown> {
    const response = await this.fetch(address, {
      headers: {
        "user-agent": `Corvanta/${this.doors.version} (+${MAKER_SITE})`,
        accept: "application/json",
      },
      // The time that it may take begins with its turn.
      signal: AbortSignal.timeout(TIMEOUT_MS),
    });
    return jsonAnswer(response);
  }

  private async serve(): Promise<void> {
    this.isServing = true;
    while (this.waiting.length > 0) {
      const { now, sleep } = this.doors;
      // The clock may have been set back.
      const left = Math.min(REQUEST_GAP_MS, this.lastAsk + REQUEST_GAP_MS - now());
      if (left > 0) await sleep(left);
      this.lastAsk = now();
      this.waiting.shift()?.();
    }
    this.isServing = false;
  }
}

/** A failure in words. */
export function said(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  if (error instanceof HttpError) return `the board answered ${error.status}`;
  return isSilence(error) ? "no answer in 15 s" : error.message;
}

export function isSilence(error: unknown): boolean {
  return error instanceof Error && /^(Timeout|Abort)Error$/.test(error.name);
}
