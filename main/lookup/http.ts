const REQUEST_TIMEOUT_MS = 8000;

export class HttpError extends Error {
  constructor(readonly status: number) {
    super(`HTTP ${status}`);
  }
}

export type FetchJson = (address: string) => Promise<unknown>;

/** Reads JSON or fails: by silence, without a network, by status, or by what is no JSON. */
export function jsonReader(fetch: typeof globalThis.fetch): FetchJson {
  return async address => {
    const response = await fetch(address, {
      headers: { accept: "application/json" },
      signal: AbortSignal.timeout(REQUEST_TIMEOUT_MS),
    });
    if (!response.ok) throw new HttpError(response.status);
    return response.json();
  };
}
