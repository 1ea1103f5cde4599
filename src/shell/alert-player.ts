import { isCustomId } from "../../shared/timers/custom-timers";
import type { TimerAlert, TimerSettings } from "../../shared/timers/types";
import { bridge } from "../bridge";
import { playTone } from "../timers/tone-sounds";
import { startCountdown, stopCountdown, stopCountdowns } from "./countdown";

/** No tone is longer, however often it repeats. */
const LONGEST_MS = 15_000;

/** What ends each tone that may still sound. */
const sounding = new Map<TimerAlert, () => void>();

/** Plays every alert that the main process sends; answers what ends it. */
export function listenForAlerts(): () => void {
  const stops = [
    bridge.onTimerAlert(playAlert),
    bridge.onTimerSettings(settings => {
      for (const [{ id }, end] of sounding) if (!isWanted(id, settings)) end();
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
function playOver(alert: TimerAlert): void {
  const { tone, volume, repeat } = alert;
  sounding.set(alert, playTone(tone, volume, repeat));
  setTimeout(() => sounding.delete(alert), LONGEST_MS);
}

/** Whether the player still wants to hear of a timer. A test is heard with everything off. */
function isWanted(id: string, settings: TimerSettings): boolean {
  const { master, sound, hidden, alerts, custom } = settings;
  if (id === "test") return true;
  const isGone = isCustomId(id) && custom.every(timer => timer.id !== id);
  return master && sound && !isGone && !hidden.includes(id) && alerts[id]?.on !== false;
}
