import { numberText } from "../../../../shared/words/numbers";
import { NO_NUMBER } from "../../../meter/numbers";

/** "12,345"; fractions as the site gives them. */
export function numberOrDash(number: number | null): string {
  return number === null ? NO_NUMBER : numberText(number);
}
