import { useCallback, useRef } from "react";

/** Runs a step once those before it have ended, whatever became of them. */
export type InTurn = <Answer>(step: () => Promise<Answer>) => Promise<Answer>;

/**
 * Changes of kept settings go one at a time, as with a mutex: if the second of two quick ones were made from
 * what the page shows, it would take the first one back.
 */
export function useTurns(): InTurn {
  const turn = useRef<Promise<unknown>>(Promise.resolve());
  return useCallback(step => {
    const answer = turn.current.then(step);
    turn.current = answer.catch(() => {});
    return answer;
  }, []);
}
