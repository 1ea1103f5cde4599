import { DAY, HOUR, MINUTE } from "../units";
import { counted, twoDigits } from "./numbers";

/** 45 min, 3 h, 3 h 30 min */
export function durationWords(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const left = minutes % 60;
  if (hours === 0) return `${minutes} min`;
  return left === 0 ? `${hours} h` : `${hours} h ${left} min`;
}

/** A length that nobody has to know to the minute: 45 min, 50 h, 3 d 3 h. */
export function periodWords(milliseconds: number): string {
  const minutes = Math.max(1, Math.round(milliseconds / MINUTE));
  if (minutes < 60) return `${minutes} min`;
  const hours = Math.max(1, Math.round(milliseconds / HOUR));
  if (hours < 72) return `${hours} h`;
  const [days, left] = [Math.floor(hours / 24), hours % 24];
  return left === 0 ? `${days} d` : `${days} d ${left} h`;
}

/** 4:05, 5h 07m, 2d 3h */
export function countdownWords(milliseconds: number): string {
  const seconds = Math.max(0, Math.round(milliseconds / 1000));
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  if (hours === 0) return `${minutes}:${twoDigits(seconds % 60)}`;
  if (hours < 24) return `${hours}h ${twoDigits(minutes % 60)}m`;
  return `${Math.floor(hours / 24)}d ${hours % 24}h`;
}

/** A countdown on its last day, before that whole days: "12 days". */
export function spanWords(milliseconds: number): string {
  return milliseconds < DAY
    ? countdownWords(milliseconds)
    : counted(Math.ceil(milliseconds / DAY), "day");
}

/** How long a fight took: "48s", "6m 12s", "2h 02m". */
export function durationText(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds));
  const minutes = Math.floor(whole / 60);
  if (minutes < 1) return `${whole}s`;
  if (minutes < 60) return `${minutes}m ${whole % 60}s`;
  return `${Math.floor(minutes / 60)}h ${twoDigits(minutes % 60)}m`;
}

/** As a stopwatch shows it: "1:05", "1:02:05". */
export function clockText(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  const [hours, minutes] = [Math.floor(whole / 3600), Math.floor(whole / 60) % 60];
  const rest = twoDigits(whole % 60);
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
}

/** "just now", "18 min ago"; null for an instant that nobody knows. */
export function agoText(instant: number | null, now: number): string | null {
  if (!instant || instant < 0) return null;
  const seconds = Math.max(0, now - instant) / 1000;
  if (seconds < 45) return "just now";
  const minutes = Math.max(1, Math.floor(seconds / 60));
  if (minutes < 60) return `${minutes} min ago`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours} h ago` : `${Math.floor(hours / 24)} d ago`;
}
