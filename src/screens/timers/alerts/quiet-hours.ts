import { inQuietHours } from "../../../../shared/timers/alerts";
import type { QuietHours } from "../../../../shared/timers/types";
import { timeWords } from "../../../../shared/words/times";

/** Quiet hours with another first hour. They keep their end, unless they would last no time. */
export function quietFromHour(from: number, quiet: QuietHours | null): QuietHours {
  return { from, to: quiet && quiet.to !== from ? quiet.to : (from + 8) % 24 };
}

/** "Quiet until 06:00" during quiet hours, else null. */
export function quietUntilWords(
  now: number,
  quiet: QuietHours | null,
  clock12: boolean,
): string | null {
  const date = new Date(now);
  if (!quiet || !inQuietHours(date.getHours(), quiet)) return null;
  const endOn = (day: number) =>
    new Date(date.getFullYear(), date.getMonth(), day, quiet.to).getTime();
  const today = endOn(date.getDate());
  const end = today > now ? today : endOn(date.getDate() + 1);
  return `Quiet until ${timeWords(end, clock12)}`;
}
