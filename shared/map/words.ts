import { HOUR, MINUTE } from "../units";
import { twoDigits } from "../words/numbers";

/** 45 s, 30 m, 2 h 05 m, 2 d 2 h */
export function chipCountdownWords(milliseconds: number): string {
  const seconds = Math.max(0, Math.round(milliseconds / 1000));
  if (seconds < 60) return `${seconds} s`;
  const minutes = Math.floor(seconds / 60);
  if (minutes < 60) return `${minutes} m`;
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return `${hours} h ${twoDigits(minutes % 60)} m`;
  const days = Math.floor(hours / 24);
  return hours % 24 === 0 ? `${days} d` : `${days} d ${hours % 24} h`;
}

/** just now, 5 min ago, 3 h 20 min ago */
export function agoWords(milliseconds: number): string {
  const minutes = Math.max(0, Math.floor(milliseconds / MINUTE));
  if (minutes < 1) return "just now";
  if (minutes < 60) return `${minutes} min ago`;
  const hours = Math.floor(minutes / 60);
  return minutes % 60 === 0 ? `${hours} h ago` : `${hours} h ${minutes % 60} min ago`;
}

/** 1× where the whole zone shows, 1.4× half a step closer */
export function zoomWords(zoom: number, fit: number): string {
  return `${Math.round(2 ** (zoom - fit) * 10) / 10}×`;
}

/** Verteron 1234, 568 */
export function positionWords(zoneName: string, x: number, y: number): string {
  return `${zoneName} ${Math.round(x)}, ${Math.round(y)}`;
}

export interface StampFade {
  /** From 1 for a fresh one down to 0.35. */
  readonly opacity: number;
  readonly age: number;
}

/** How a hidden cube spot shows that it was looked at; null once that is too long ago. */
export function stampFade(stamp: number | undefined, now: number, hours: number): StampFade | null {
  if (stamp === undefined || stamp - now > MINUTE) return null;
  const age = Math.max(0, now - stamp);
  const span = hours * HOUR;
  return age < span ? { opacity: Math.round((1 - (0.65 * age) / span) * 100) / 100, age } : null;
}
