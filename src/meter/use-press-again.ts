import { usePassing } from "../moments/use-passing";

const ASKING_MS = 3000;
const DONE_MS = 600;

export interface PressedAgain {
  readonly stage: "asking" | "done" | null;
  /** What the first press asks. */
  readonly question: string | null;
  /** Asks a question first; without one there is nothing to lose. */
  readonly press: (question: string | null) => void;
  /** The player turned to something else. */
  readonly leave: () => void;
}

/**
 * For a deed that can't be taken back: the first press asks, a second one soon after does it.
 * `PressAgain` shows the question.
 */
export function usePressAgain(deed: () => void): PressedAgain {
  const { value, show, clear } = usePassing<Pick<PressedAgain, "stage" | "question">>();
  const { stage, question } = value ?? { stage: null, question: null };
  return {
    stage,
    question,
    press(question) {
      if (question !== null && stage !== "asking") {
        return show({ stage: "asking", question }, ASKING_MS);
      }
      deed();
      show({ stage: "done", question: null }, DONE_MS);
    },
    leave: () => stage === "asking" && clear(),
  };
}
