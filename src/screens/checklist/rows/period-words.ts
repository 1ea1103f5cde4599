import { DAY, HOUR, MINUTE } from "../../../../shared/timers/units";

/** A length that nobody has to know to the minute: 45 min, 50 h, 3 d 3 h. */
export function periodWords(milliseconds: number): string {
  const minutes = Math.max(1, Math.round(milliseconds / MINUTE));
  if (minutes < 60) return `${minutes} min`;
  const hours = Math.max(1, Math.round(milliseconds / HOUR));
  if (hours < 72) return `${hours} h`;
  const [days, left] = [Math.floor((hours * HOUR) / DAY), hours % 24];
  return left === 0 ? `${days} d` : `${days} d ${left} h`;
}
