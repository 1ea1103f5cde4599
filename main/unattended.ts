/**
 * Wraps a deed whose outcome nobody waits for: a timer, a message without an
 * answer, a click. What fails in it is logged here, and the program goes on.
 */
export function unattended<Given extends unknown[]>(
  area: string,
  deed: (...given: Given) => unknown,
): (...given: Given) => void {
  return async (...given) => {
    try {
      await deed(...given);
    } catch (error) {
      console.warn(`[${area}]`, error);
    }
  };
}
