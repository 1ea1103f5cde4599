import { LOOKUP_HOSTS } from "../../shared/hosts";
import { type Fetch, guidedFetch } from "../guided-fetch";
import { jsonAnswer } from "../json-answer";
import { patientFetch } from "./patient-fetch";

const REQUEST_TIMEOUT_MS = 8000;

export type FetchJson = (address: string) => Promise<unknown>;

/**
 * Reads JSON from the hosts of characters and items. Fails as `jsonAnswer` does, and by silence or
 * without a network.
 */
export function jsonReader(fetch: Fetch): FetchJson {
  const ask = patientFetch(guidedFetch(fetch, host => LOOKUP_HOSTS.includes(host)));
  return async address => {
    const signal = AbortSignal.timeout(REQUEST_TIMEOUT_MS);
    return jsonAnswer(await ask(address, { headers: { accept: "application/json" }, signal }));
  };
}
