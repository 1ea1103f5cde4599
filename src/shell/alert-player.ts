import type { TimerAlert } from "../../shared/timers/types";
import { bridge } from "../bridge";
import { playTone } from "../timers/tone-sounds";
import { startCountdown, stopCountdown, stopCountdowns } from "./countdown";

/** Plays every alert that the main process sends; answers what ends it. */
export function listenForAlerts(): () => void {
  const stop = bridge.onTimerAlert(playAlert);
  window.addEventListener("pagehide", stopCountdowns);
  return () => {
    stop();
    stopCountdowns();
    window.removeEventListener("pagehide", stopCountdowns);
  };
}

function playAlert(alert: TimerAlert): void {
  if (alert.moment !== "countdown") playTone(alert.tone, alert.volume, alert.repeat);
  else if (alert.countdown10) startCountdown(alert);
  else stopCountdown(alert);
}
