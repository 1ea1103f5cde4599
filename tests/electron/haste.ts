/** Names how many times shorter a test makes the program's long waits. */
export const HASTE = "CORVANTA_HASTE";

/** What follows this quickly keeps its pace, and nothing gets less: a busy computer needs it. */
const PACE_MS = 1_000;

/** What a program does after a minute, or when nothing came for a minute, a test sees in seconds. */
export function hasten(): void {
  const haste = Number(process.env[HASTE] ?? 1);
  const short = (ms = 0) => (ms < PACE_MS ? ms : Math.max(PACE_MS, Math.ceil(ms / haste)));
  const { setTimeout: wait } = globalThis;
  const { timeout } = AbortSignal;
  const hasty = (done: () => void, ms?: number, ...given: []) => wait(done, short(ms), ...given);
  globalThis.setTimeout = Object.assign(hasty, wait);
  AbortSignal.timeout = ms => timeout.call(AbortSignal, short(ms));
}
