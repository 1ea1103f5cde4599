import type { SearchRow } from "../../../shared/lookup/types";
import { keptChoice } from "../../choices/use-kept-choice";

/** What the player looks for; the region is kept by itself. */
export interface TypedSearch {
  readonly text: string;
  /** Null searches every server of the region. */
  readonly serverId: number | null;
  readonly page: number;
}

export const TYPED_SEARCH = keptChoice<TypedSearch>({ text: "", serverId: null, page: 1 });
export const PICKED_CHARACTER = keptChoice<SearchRow | null>(null);
