import { isOneOf } from "../../shared/untrusted";

/** The grades that colour a whole tile or row; of the others, only the name has a colour. */
const ACCENTS = ["unique", "legend", "special"] as const;

/** What `data-grade` takes to tint a thing of this grade. */
export function gradeAccent(grade: string | null | undefined): (typeof ACCENTS)[number] | null {
  const word = grade?.toLowerCase();
  return isOneOf(ACCENTS, word) ? word : null;
}
