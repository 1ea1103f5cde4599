import { setTimeout as pause } from "node:timers/promises";
import { MINUTE } from "../../shared/units";
import type { GuidedFetch } from "../guided-fetch";

/** An overloaded host that needs no longer is waited for: the player sees a slow answer, not a failure. */
const PATIENCE_MS = 3_000;
/** Whatever a host says, it is asked again after that time. */
const LONGEST_REST_MS = 10 * MINUTE;

interface Clock {
  readonly now: () => number;
  readonly wait: (ms: number) => Promise<unknown>;
}

const CLOCK: Clock = { now: () => performance.now(), wait: ms => pause(ms) };

/** Leaves a host alone for as long as its `Retry-After` says. */
export function patientFetch(fetch: GuidedFetch, { now, wait }: Clock = CLOCK): GuidedFetch {
  const restsUntil = new Map<string, number>();
  const restOf = (host: string) => Math.max(0, (restsUntil.get(host) ?? 0) - now());
  return async (address, options) => {
    const { host } = new URL(address);
    for (let tries = 0; ; tries++) {
      const rest = restOf(host);
      if (rest > PATIENCE_MS) throw new Error("the host asked to be left alone for a while");
      if (rest > 0) await wait(rest);
      const response = await fetch(address, options);
      const asked = restAsked(response);
      if (asked === null) return response;
      restsUntil.set(host, now() + Math.min(asked, LONGEST_REST_MS));
      if (tries > 0 || asked > PATIENCE_MS) return response;
      await response.body?.cancel();
    }
  };
}

/** In milliseconds; null for an answer that asks for none. */
function restAsked({ status, headers }: Response): number | null {
  const said = headers.get("retry-after");
  if (!said || (status !== 429 && status !== 503)) return null;
  if (/^\d+$/.test(said)) return Number(said) * 1000;
  // A time by the host's clock: the player's own may show another.
  const ms = Date.parse(said) - Date.parse(headers.get("date") ?? "");
  return ms > 0 ? ms : null;
}
