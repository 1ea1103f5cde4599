import { MINUTE } from "../../shared/units";

const FIRST_MS = 30_000;
const LONGEST_MS = 5 * MINUTE;
/** A line that has just come back doesn't carry at once, and may go again. */
const BACK_MS = 5000;

/**
 * Asks again for what could not be had, while somebody sees the page: later with each failure in a row, and
 * soon once the network is back. Answers the way to call it off.
 */
export function askAgain(ask: () => void, failures: number): () => void {
  let next = setTimeout(step, Math.min(FIRST_MS * 2 ** (failures - 1), LONGEST_MS));
  window.addEventListener("online", comeBack);
  function comeBack() {
    clearTimeout(next);
    next = setTimeout(step, BACK_MS);
  }
  function step() {
    if (document.hidden) {
      next = setTimeout(step, FIRST_MS);
      return;
    }
    stop();
    ask();
  }
  function stop() {
    clearTimeout(next);
    window.removeEventListener("online", comeBack);
  }
  return stop;
}
