import { isYoung } from "../../shared/is-young";
import { isIpv4 } from "../../shared/meter/ipv4";
import type { PingReading } from "../../shared/meter/types";
import { unattended } from "../unattended";
import type { RunTool } from "./system-tools";

const EVERY_MS = 5_000;
/** How long the tool itself waits for a reply, and how long it may run. */
const WAIT_MS = 1_500;
const CALL_MS = 4_000;
const STALE_MS = 15_000;

/** Measures the round trip to the game's server. */
export class Pinger {
  private ip: string | null = null;
  private timer: NodeJS.Timeout | undefined;
  private asking = false;
  /** Goes up at every start and stop, so that an answer for an earlier server is known as one. */
  private round = 0;
  private last: PingReading | null = null;

  constructor(
    private readonly run: RunTool,
    private readonly now: () => number,
  ) {}

  start(ip: string): void {
    if (ip === this.ip) return;
    this.stop();
    if (!isIpv4(ip)) return;
    this.ip = ip;
    this.timer = setInterval(this.ask, EVERY_MS);
    this.ask();
  }

  stop(): void {
    clearInterval(this.timer);
    this.ip = null;
    this.asking = false;
    this.round++;
    this.last = null;
  }

  /** The last answer, unless it is too old to be shown. */
  get value(): PingReading | null {
    const { last } = this;
    return last && isYoung(last.at, this.now(), STALE_MS) ? last : null;
  }

  private readonly ask = unattended("meter", async () => {
    if (this.ip === null || this.asking) return;
    this.asking = true;
    const round = this.round;
    const output = await this.run("ping.exe", ["-n", "1", "-w", String(WAIT_MS), this.ip], CALL_MS);
    if (round !== this.round) return;
    this.asking = false;
    const ms = output === null ? null : parsePing(output);
    if (ms !== null) this.last = { ms, at: this.now() };
  });
}

/** The round trip that the ping tool printed, in whatever language. */
export function parsePing(output: string): number | null {
  const time =
    /[=<]\s*(\d+)\s*ms\b/i.exec(output) ?? /[=<]\s*(\d+)\s*[^\s\d=<]*\s+TTL\s*=/i.exec(output);
  return time ? Number(time[1]) : null;
}
