export type Fetch = typeof globalThis.fetch;
export type GuidedFetch = (address: string, options: RequestInit) => Promise<Response>;

const MOST_REDIRECTS = 3;
/** Nothing is remembered of an answer, and nothing of the player is told. */
const MANNER = { redirect: "manual", cache: "no-store", credentials: "omit" } as const;

/**
 * A `fetch` that a redirect leads only to hosts that serve such an answer. Left to itself it would
 * go anywhere, also to the programs and devices in the player's own network.
 */
export function guidedFetch(fetch: Fetch, serves: (host: string) => boolean): GuidedFetch {
  return async (address, options) => {
    let at = address;
    for (let redirects = 0; ; redirects++) {
      const response = await fetch(at, { ...options, ...MANNER });
      const location = isRedirect(response) && response.headers.get("location");
      if (!location) return response;
      await response.body?.cancel();
      if (redirects === MOST_REDIRECTS) throw new Error("one redirect led to the next");
      if (!URL.canParse(location, at)) throw new Error("a redirect led nowhere");
      const { protocol, host, href } = new URL(location, at);
      if (protocol !== "https:" || !serves(host)) throw new Error("a redirect led to another site");
      at = href;
    }
  };
}

function isRedirect({ status }: Response): boolean {
  return [301, 302, 303, 307, 308].includes(status);
}
