import { numberText } from "../../words/numbers";
import { MAX_PRICE } from "../settings";

/** What can only part digits: "1 234", "1'234", "1_234". */
const SEPARATORS = /[\s'_]/g;
/** A dot or a comma parts thousands alone: "1,234,567" and "1.234.567" are whole, "1.5" is one and a half. */
const WHOLE = /^\d+(([.,])\d{3}(\2\d{3})*)?$/;

/** The price that a typed text means; null when it is empty, "bad" when it is no price. */
export function parseKinah(text: string): number | null | "bad" {
  const typed = text.replace(SEPARATORS, "");
  if (typed === "") return null;
  const digits = WHOLE.test(typed) ? typed.replace(/[.,]/g, "") : "";
  const kinah = /^\d{1,13}$/.test(digits) ? Number(digits) : Number.POSITIVE_INFINITY;
  return kinah <= MAX_PRICE ? kinah : "bad";
}

/** "1,234" */
export function kinahText(amount: number): string {
  return numberText(Math.round(amount));
}
