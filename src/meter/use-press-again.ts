import { usePassing } from "../moments/use-passing";

const ASKING_MS = 3000;
const DONE_MS = 600;

export interface PressedAgain {
  readonly stage: "asking" | "done" | null;
  readonly press: () => void;
  /** The player turned to something else. */
  readonly leave: () => void;
}

/**
 * For a deed that can't be taken back: the first press asks, a second one soon after does it. Without a
 * need the first does. `PressAgain` shows the question.
 */
export function usePressAgain(deed: () => void, isNeeded = true): PressedAgain {
  const { value: stage, show, clear } = usePassing<"asking" | "done">();
  return {
    stage,
    press() {
      if (isNeeded && stage !== "asking") return show("asking", ASKING_MS);
      deed();
      show("done", DONE_MS);
    },
    leave: () => stage === "asking" && clear(),
  };
}
