import type { Desktop } from "../desktop/types";

/** The environment variable that names a development run's stand-in for every outside host. */
const STAND_IN = "CORVANTA_STAND_IN";

type Fetch = typeof globalThis.fetch;

/**
 * The HTTP client for everything outside this computer.
 *
 * A development run can send it to a server of its own, such as
 * "http://127.0.0.1:8080", which finds the host in front of the path:
 * "https://www.example.com/a?b" is asked as "/www.example.com/a?b".
 */
export function outsideNetwork({
  network,
  packaged,
}: Pick<Desktop, "network" | "packaged">): Fetch {
  const standIn = packaged ? undefined : process.env[STAND_IN];
  if (!standIn) return (address, options) => network.fetch(address, options);
  return (address, options) => {
    const { host, pathname, search } = new URL(String(address));
    return network.fetch(new URL(`/${host}${pathname}${search}`, standIn), options);
  };
}
