import type { SearchRow } from "../../../shared/lookup/types";
import { isRegion, type RegionId } from "../../../shared/regions";
import { isId } from "../../../shared/untrusted";
import { keptChoice, storedChoice, storedChoices } from "../../choices/use-kept-choice";

/** What the player looks for. */
export interface TypedSearch {
  readonly text: string;
  /** Null searches every server of the region. */
  readonly serverId: number | null;
  readonly page: number;
  /** Where it looks, so that a login elsewhere moves no search; null before anything is typed. */
  readonly region: RegionId | null;
}

export const TYPED_SEARCH = keptChoice<TypedSearch>({
  text: "",
  serverId: null,
  page: 1,
  region: null,
});
/** Null until he chooses one: then it is that of his character. */
export const CHOSEN_REGION = storedChoice("corvanta.lookup.region", stored =>
  isRegion(stored) ? stored : null,
);
/** The server chosen last in each region. */
export const serverOf = storedChoices<number | null>("corvanta.lookup.server", stored =>
  isId(stored) ? stored : null,
);
export const PICKED_CHARACTER = keptChoice<SearchRow | null>(null);
