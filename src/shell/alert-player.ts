import { isCustomId } from "../../shared/timers/custom-timers";
import type { TimerAlert, TimerSettings } from "../../shared/timers/types";
import { bridge } from "../bridge";
import { playTone } from "../timers/tone-sounds";
import { startCountdown, stopCountdown, stopCountdowns } from "./countdown";

/** No tone is longer, however often it repeats. */
const LONGEST_MS = 15_000;

interface Sounding {
  /** The timer's id, or "test". */
  readonly id: string;
  readonly since: number;
  readonly end: () => void;
}

/** The tones that may still sound. */
let sounding: readonly Sounding[] = [];

/** Plays every alert that the main process sends; answers what ends it. */
export function listenForAlerts(): () => void {
  const stops = [
    bridge.onTimerAlert(playAlert),
    bridge.onTimerSettings(settings => {
      for (const { id, end } of sounding) if (!isWanted(id, settings)) end();
    }),
  ];
  window.addEventListener("pagehide", stopCountdowns);
  return () => {
    for (const stop of stops) stop();
    stopCountdowns();
    window.removeEventListener("pagehide", stopCountdowns);
  };
}

function playAlert(alert: TimerAlert): void {
  if (alert.moment !== "countdown") playOver(alert);
  else if (alert.countdown10) startCountdown(alert);
  else stopCountdown(alert);
}

/** Plays a tone, over others that still sound. */
function playOver({ id, tone, volume, repeat }: TimerAlert): void {
  const now = performance.now();
  const others = sounding.filter(({ since }) => now - since < LONGEST_MS);
  sounding = [...others, { id, since: now, end: playTone(tone, volume, repeat) }];
}

/** Whether the player still wants to hear of a timer. A test is heard with everything off. */
function isWanted(id: string, settings: TimerSettings): boolean {
  const { master, sound, hidden, alerts, custom } = settings;
  if (id === "test") return true;
  const isGone = isCustomId(id) && custom.every(timer => timer.id !== id);
  return master && sound && !isGone && !hidden.includes(id) && alerts[id]?.on !== false;
}
