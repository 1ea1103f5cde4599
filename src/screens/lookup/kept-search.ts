import type { SearchRow } from "../../../shared/lookup/types";
import { isRegion, type RegionId } from "../../../shared/regions";
import { keptChoice, storedChoice } from "../../choices/use-kept-choice";

/** What the player looks for. */
export interface TypedSearch {
  readonly text: string;
  /** Null searches every server of the region. */
  readonly serverId: number | null;
  readonly page: number;
}

export const TYPED_SEARCH = keptChoice<TypedSearch>({ text: "", serverId: null, page: 1 });
/** Null until the tab has been opened once. */
export const REGION = storedChoice<RegionId | null>("corvanta.lookup.region", stored =>
  isRegion(stored) ? stored : null,
);
export const PICKED_CHARACTER = keptChoice<SearchRow | null>(null);
