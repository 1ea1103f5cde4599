import { usePassing } from "./use-passing";

/** What became of the player's last step, for a few seconds. */
export interface Notice {
  readonly words: string;
  readonly undo?: () => void;
}

const NOTICE_MS = 8000;

/** One notice at a time. It goes with its own undo, and when null is said. */
export function useNotice<It extends Notice>() {
  const { value: notice, show, clear } = usePassing<It>();
  function say(next: It | null) {
    if (!next) return clear();
    const { undo } = next;
    const undoOnce = () => {
      undo?.();
      clear();
    };
    show(undo ? { ...next, undo: undoOnce } : next, NOTICE_MS);
  }
  return { notice, say };
}
