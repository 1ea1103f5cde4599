import type { Network } from "./types";

/**
 * Names the stand-in for every host outside this computer that a development run asks, such as
 * "http://127.0.0.1:8080".
 */
export const STAND_IN = "CORVANTA_STAND_IN";

/** The status by which a stand-in says that there is no network. */
export const NO_NETWORK = 599;

/** A stand-in finds the host in front of the path: "https://www.example.com/a?b" is "/www.example.com/a?b". */
export function standInAddress(standIn: string, address: string): string {
  const { host, pathname, search } = new URL(address);
  return new URL(`/${host}${pathname}${search}`, standIn).href;
}

/** A network that ends at the stand-in, which also says whether there is one. */
export function standInNetwork(standIn: string, fetch: Network["fetch"]): Network {
  let online = true;
  return {
    isOnline: () => online,
    async fetch(address, options) {
      online = true;
      const response = await fetch(standInAddress(standIn, String(address)), options);
      if (response.status !== NO_NETWORK) return response;
      online = false;
      throw new TypeError("fetch failed");
    },
  };
}
