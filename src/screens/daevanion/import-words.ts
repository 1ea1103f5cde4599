import type { LookupFailure } from "../../../shared/lookup/types";

const NO_ANSWER = "The official site did not answer: try again in a minute";

export function importFailureWords(reason: LookupFailure, name: string): string {
  const words: Record<LookupFailure, string> = {
    offline: "No connection: the boards could not be read",
    "not-found": `The official site has no Daevanion boards for ${name}`,
    failed: NO_ANSWER,
  };
  return words[reason];
}

interface ImportState {
  /** The main character's. */
  readonly mainName: string | null;
  /** Whether the official site has him. */
  readonly isMatched: boolean;
  readonly isClassKnown: boolean;
  /** Why the last import failed, for as long as that counts. */
  readonly failed: LookupFailure | null;
  readonly isReading: boolean;
}

/** Why no boards can be imported now; null when they can. */
export function importBlockWords(state: ImportState): string | null {
  const { mainName, failed } = state;
  if (state.isReading) return "Reading your boards from the official site";
  if (mainName === null) {
    return "No main character is known yet: add your characters on the Checklist";
  }
  if (!state.isMatched) return `${mainName} has not been found on the official site yet`;
  if (!state.isClassKnown) return `${mainName}'s class is not known yet`;
  if (failed === null) return null;
  return failed === "not-found" ? importFailureWords(failed, mainName) : NO_ANSWER;
}
