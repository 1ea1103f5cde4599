import { randomBytes } from "node:crypto";
import type { Desktop } from "../desktop/types";
import { PRODUCT_NAME } from "../shared/constants";
import { USAGE_URL } from "../shared/hosts";
import { DAY } from "../shared/units";
import type { SettingsFile } from "./settings-file";
import { unattended } from "./unattended";

const FIRST_MS = 30_000;
const EVERY_MS = DAY;
const TIMEOUT_MS = 10_000;

export interface AliveDoors {
  readonly desktop: Pick<Desktop, "packaged" | "version">;
  readonly settings: SettingsFile;
  readonly fetch: typeof globalThis.fetch;
  /** The player's switch, asked before each ping. */
  readonly enabled: () => boolean;
}

/** Tells the maker once a day that the program is used, and nothing else. */
export class Alive {
  private timers: NodeJS.Timeout[] = [];

  constructor(private readonly doors: AliveDoors) {}

  /** A development run never counts. */
  start(): void {
    if (!this.doors.desktop.packaged) return;
    const send = unattended("usage", () => this.send());
    this.timers = [setTimeout(send, FIRST_MS), setInterval(send, EVERY_MS)];
  }

  stop(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers = [];
  }

  async send(): Promise<void> {
    const { desktop, enabled, fetch, settings } = this.doors;
    const [today] = new Date().toISOString().split("T");
    // Many start the program several times a day.
    if (!enabled() || settings.readSettings().countedOn === today) return;
    const install = this.install();
    try {
      await fetch(USAGE_URL, {
        method: "POST",
        headers: {
          "content-type": "application/json",
          "user-agent": `${PRODUCT_NAME}/${desktop.version}`,
        },
        body: JSON.stringify({ install }),
        signal: AbortSignal.timeout(TIMEOUT_MS),
      });
      settings.writeSettings({ countedOn: today });
    } catch {
      // Offline or unanswered: the next start's or the next day's ping will do.
    }
  }

  /** The random id of this installation, made at its first use. */
  install(): string {
    const { readSettings, writeSettings } = this.doors.settings;
    const kept = readSettings().install;
    if (typeof kept === "string" && /^[0-9a-f]{32}$/.test(kept)) return kept;
    const install = randomBytes(16).toString("hex");
    writeSettings({ install });
    return install;
  }
}
