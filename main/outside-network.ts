import { STAND_IN, standInNetwork } from "../desktop/stand-in";
import { switchValue } from "../desktop/switches";
import type { Desktop, Network } from "../desktop/types";

/** The network to everything outside this computer, or a development run's stand-in for it. */
export function outsideNetwork({
  network,
  packaged,
  launchWords,
}: Pick<Desktop, "network" | "packaged" | "launchWords">): Network {
  const standIn = packaged ? undefined : process.env[STAND_IN];
  if (!standIn) return network;
  // Posts, matches and pictures are kept, and would pass for real in the player's own folder.
  if (!switchValue(launchWords, "user-data-dir")) {
    throw new Error(`${STAND_IN} is set, so this run needs files of its own: --user-data-dir=DIR.`);
  }
  return standInNetwork(standIn, network.fetch);
}
