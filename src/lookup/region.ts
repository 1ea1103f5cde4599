import { isRegion, type RegionId } from "../../shared/regions";
import { readStored } from "../choices/page-storage";

export const REGION_KEY = "corvanta.lookup.region";

/** The region that the Character Look Up tab searches; the meter too, until it knows a server. */
export function lookupRegion(): RegionId {
  return regionFrom(readStored(REGION_KEY));
}

export function regionFrom(stored: string | null): RegionId {
  return isRegion(stored) ? stored : "eu";
}
