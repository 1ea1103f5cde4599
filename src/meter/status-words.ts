import type { MeterState, PingReading } from "../../shared/meter/types";
import { isGameRead } from "./reading";

const HELPER_FAILED_WORDS = "The packet helper could not start";
/** An older reading of the ping is shown muted. */
const PING_STALE_MS = 15_000;

type Status = Pick<MeterState, "status" | "source">;

export function meterStatusWords({ status, source }: Status): { words: string; warn: boolean } {
  if (status === "refused") return { words: source.label || HELPER_FAILED_WORDS, warn: true };
  return { words: STATUS_WORDS[status], warn: false };
}

const STATUS_WORDS = {
  reading: "Reading the game",
  waiting: "Waiting for VAEL2",
  paused: "Paused",
  done: "Stopped",
  off: "Off",
} as const;

/** What stands where the players would. */
export function meterEmptyWords({ status, source }: Status, isFightView = false): string {
  switch (status) {
    case "off":
      return "The meter is off.";
    case "waiting":
      return `Waiting for VAEL2 to connect.${source.label ? ` ${source.label}.` : ""}`;
    case "refused":
      return source.label || `${HELPER_FAILED_WORDS}.`;
    default:
      return `${isFightView ? "No fight yet" : "Nothing yet"}. Hit something.`;
  }
}

/** The game tells people's names on the way into a zone: a reading that began later lacks them. */
export function missingNamesWords(state: MeterState): string | null {
  return isGameRead(state) && state.awaitsNames ? "Names come with the next zone" : null;
}

export function pingWords(ping: PingReading | null, now: number) {
  if (!ping || !Number.isFinite(ping.ms)) return { words: "— ms", muted: true };
  const words = `${Math.max(0, Math.round(ping.ms))} ms`;
  return { words, muted: now - ping.at > PING_STALE_MS };
}
