import type { ZoneKey } from "../../../shared/map/zones";
import { keptChoice } from "../../choices/use-kept-choice";
import type { PlacedLink } from "./links/place-link";

// Where the player is on the map. He finds it so when he comes back from another tab.

/** What he searches for. */
export const QUERY = keptChoice("");

/** The link that he came by, until he leaves its zone. */
export const LINK = keptChoice<PlacedLink | null>(null);

/** The marker whose card is open. */
export const OPEN_CARD = keptChoice<{ readonly zone: ZoneKey; readonly id: string } | null>(null);
