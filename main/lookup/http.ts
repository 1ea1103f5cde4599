import { LOOKUP_HOSTS } from "../../shared/hosts";
import { type Fetch, guidedFetch } from "../guided-fetch";
import { limitedBody } from "../limited-body";

const REQUEST_TIMEOUT_MS = 8000;
/** Parsing holds up the meter: 80 MB would stop it for more than a second. */
const MAX_BYTES = 8 * 1024 * 1024;

export class HttpError extends Error {
  constructor(readonly status: number) {
    super(`HTTP ${status}`);
  }
}

export type FetchJson = (address: string) => Promise<unknown>;

/** Reads JSON or fails: by silence, without a network, by status, by size, or by what is no JSON. */
export function jsonReader(fetch: Fetch): FetchJson {
  const ask = guidedFetch(fetch, host => LOOKUP_HOSTS.includes(host));
  return async address => {
    const response = await ask(address, {
      headers: { accept: "application/json" },
      signal: AbortSignal.timeout(REQUEST_TIMEOUT_MS),
    });
    if (!response.ok) throw new HttpError(response.status);
    const body = await limitedBody(response, MAX_BYTES);
    if (!body) throw new Error("The answer is empty or too large");
    return JSON.parse(new TextDecoder().decode(body));
  };
}
