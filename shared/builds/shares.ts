import type { Shares } from "../daevanion/fill/request";
import { recordOf } from "../untrusted";

/** The ids with a share from 0 to 100 per cent. */
export function shareMapOf(sent: unknown): Shares {
  const entries = Object.entries(recordOf(sent)).filter(
    (entry): entry is [string, number] =>
      /^[0-9]+$/.test(entry[0]) && typeof entry[1] === "number" && entry[1] >= 0 && entry[1] <= 100,
  );
  return Object.fromEntries(entries);
}
