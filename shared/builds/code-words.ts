import { counted, numberText } from "../words/numbers";
import type { BuildFields } from "./build";

/** The most characters that one chat message takes. */
export const CODE_CHAT_LIMIT = 2000;

/** Null for a code that fits into one message. */
export function tooLongWords(length: number): string | null {
  if (length <= CODE_CHAT_LIMIT) return null;
  return `${numberText(length)} characters: too long for one Discord message (${numberText(CODE_CHAT_LIMIT)} at most). Send it as a text file.`;
}

/** For a code that is pasted on another class's page. */
export function madeForWords(className: string): string {
  return `Made for ${className}: paste it on the ${className}'s page`;
}

export function buildCountWords(
  build: Pick<BuildFields, "skills" | "macros" | "boards" | "items">,
): string {
  return [
    counted(build.skills.length, "skill"),
    counted(build.macros.length, "macro"),
    counted(build.boards.length, "board"),
    counted(build.items.length, "item"),
  ].join(" · ");
}
