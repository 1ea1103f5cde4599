import { isCustomId } from "../../shared/timers/custom-timers";
import type { TimerAlert, TimerSettings } from "../../shared/timers/types";
import { bridge } from "../bridge";
import { playTone } from "../timers/tone-sounds";
import { startCountdown, stopCountdown, stopCountdowns } from "./countdown";

/** Alerts that fall due at one moment are one sound, not as many at once. */
const TOGETHER_MS = 500;

/** The alert whose tone sounds, or did last. The next one takes its place, however often it repeats. */
let sounding: { readonly id: string; readonly at: number; readonly end: () => void } | null = null;

/** Plays every alert that the main process sends; answers what ends it. */
export function listenForAlerts(): () => void {
  const stops = [
    bridge.onTimerAlert(playAlert),
    bridge.onTimerSettings(settings => {
      // A tone may repeat for a quarter of a minute.
      if (sounding && !isWanted(sounding.id, settings)) sounding.end();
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
  if (alert.moment !== "countdown") playOnce(alert);
  else if (alert.countdown10) startCountdown(alert);
  else stopCountdown(alert);
}

function playOnce({ id, moment, tone, volume, repeat }: TimerAlert): void {
  const at = performance.now();
  if (moment !== "test" && sounding && at - sounding.at < TOGETHER_MS) return;
  sounding?.end();
  sounding = { id, at, end: playTone(tone, volume, repeat) };
}

/** Whether the player still wants to hear of a timer. A test is heard with everything off. */
function isWanted(id: string, settings: TimerSettings): boolean {
  const { master, sound, hidden, alerts, custom } = settings;
  if (id === "test") return true;
  const isGone = isCustomId(id) && custom.every(timer => timer.id !== id);
  return master && sound && !isGone && !hidden.includes(id) && alerts[id]?.on !== false;
}
