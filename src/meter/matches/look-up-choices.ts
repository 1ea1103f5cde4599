import type { RegionId } from "../../../shared/regions";
import { readStored, store } from "../../choices/page-storage";

/** Where your own character was found last. */
export function ownServer(region: RegionId): number | null {
  const server = Number(readStored(ownServerKey(region)));
  return Number.isInteger(server) && server > 0 ? server : null;
}

export function rememberOwnServer(region: RegionId, server: number): void {
  store(ownServerKey(region), String(server));
}

function ownServerKey(region: RegionId): string {
  return `corvanta.meter.own-server.${region}`;
}
