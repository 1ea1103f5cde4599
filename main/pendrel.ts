import { request } from "node:http";
import { unattended } from "./unattended";

export const PORT = 38455;
const PING_PATH = "/v0/ping";
const COMPANION_ID = "vael-2";
const LAUNCH_FLAG = "--pendrel";

const PING_EVERY_MS = 4000;
const SILENCE_MS = 800;
/** How long one answer counts. */
const TTL_MS = 12_000;

type Listener = (present: boolean) => void;

export interface PendrelDoors {
  readonly launchWords: readonly string[];
  readonly version: string;
  readonly now?: () => number;
  readonly port?: number;
}

/** Looks whether the maker's hub runs on this computer; then the hub updates the program. */
export class Pendrel {
  readonly launchedByHub: boolean;
  private lastOk: number | null = null;
  /** What the listeners were last told. */
  private was = false;
  private timer: NodeJS.Timeout | null = null;
  private readonly listeners = new Set<Listener>();
  private readonly now: () => number;

  constructor(private readonly doors: PendrelDoors) {
    this.launchedByHub = doors.launchWords.includes(LAUNCH_FLAG);
    // Nobody sets this clock.
    this.now = doors.now ?? performance.now.bind(performance);
  }

  present(): boolean {
    return this.lastOk !== null && this.now() - this.lastOk < TTL_MS;
  }

  /** Tells of each change; answers a function that ends it. */
  onChange(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  start(): void {
    if (this.timer) return;
    this.timer = setInterval(() => this.ping(), PING_EVERY_MS);
    this.timer.unref();
    this.ping();
  }

  stop(): void {
    if (this.timer) clearInterval(this.timer);
    this.timer = null;
  }

  private ping(): void {
    const report = unattended("pendrel", () => this.report());
    const body = JSON.stringify({ companionId: COMPANION_ID, version: this.doors.version });
    const ping = request(
      {
        host: "127.0.0.1",
        port: this.doors.port ?? PORT,
        path: PING_PATH,
        method: "POST",
        headers: { "content-type": "application/json", "content-length": Buffer.byteLength(body) },
        timeout: SILENCE_MS,
      },
      response => {
        response.resume();
        response.on("error", report);
        response.on("end", () => {
          if (response.statusCode === 200) this.lastOk = this.now();
          report();
        });
      },
    );
    ping.on("timeout", () => ping.destroy());
    // No hub runs: the usual case, and nothing to tell anybody.
    ping.on("error", report);
    ping.end(body);
  }

  private report(): void {
    const present = this.present();
    if (present === this.was) return;
    this.was = present;
    for (const listener of this.listeners) listener(present);
  }
}
