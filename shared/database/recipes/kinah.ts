import { numberText } from "../../words/numbers";
import { MAX_PRICE } from "../settings";

/** Whatever players put between digits: "1,234", "1 234", "1.234", "1'234", "1_234". */
const SEPARATORS = /[\s,.'_]/g;

/** The price that a typed text means; null when it is empty, "bad" when it is no price. */
export function parseKinah(text: string): number | null | "bad" {
  const digits = text.replace(SEPARATORS, "");
  if (digits === "") return null;
  const kinah = /^\d{1,13}$/.test(digits) ? Number(digits) : Number.POSITIVE_INFINITY;
  return kinah <= MAX_PRICE ? kinah : "bad";
}

/** "1,234" */
export function kinahText(amount: number): string {
  return numberText(Math.round(amount));
}
