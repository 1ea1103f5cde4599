import type { TimerAlert } from "../../shared/timers/types";
import { playTick } from "../timers/tone-sounds";

const NUMBER_WORDS = [
  "one",
  "two",
  "three",
  "four",
  "five",
  "six",
  "seven",
  "eight",
  "nine",
  "ten",
];

/** What each countdown still has to do. */
const countdowns = new Map<string, readonly ReturnType<typeof setTimeout>[]>();

const keyOf = ({ id, start }: TimerAlert) => `${id}:${start}`;

/** Ticks through the last ten seconds before the alert's start. */
export function startCountdown(alert: TimerAlert): void {
  const { start, volume, speak } = alert;
  const key = keyOf(alert);
  if (countdowns.has(key)) return;
  const left = start - Date.now();
  const steps = NUMBER_WORDS.map((word, index) => ({ word, delay: left - (index + 1) * 1000 }))
    .filter(({ delay }) => delay >= 0)
    .map(({ word, delay }) =>
      setTimeout(() => {
        // A computer that wakes from sleep runs everything it missed at once.
        if (Date.now() > start) return;
        playTick(volume);
        if (speak) speakWord(word, volume);
      }, delay),
    );
  const end = setTimeout(() => countdowns.delete(key), Math.max(0, left) + 1000);
  countdowns.set(key, [...steps, end]);
}

export function stopCountdown(alert: TimerAlert): void {
  stop(keyOf(alert));
}

export function stopCountdowns(): void {
  for (const key of countdowns.keys()) stop(key);
}

function stop(key: string): void {
  for (const step of countdowns.get(key) ?? []) clearTimeout(step);
  countdowns.delete(key);
}

function speakWord(word: string, volume: number): void {
  try {
    const utterance = new SpeechSynthesisUtterance(word);
    utterance.volume = Math.min(100, Math.max(0, volume)) / 100;
    utterance.rate = 1.2;
    speechSynthesis.speak(utterance);
  } catch {
    // Some computers have no voice; the tick is heard all the same.
  }
}
