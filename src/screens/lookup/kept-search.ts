import type { SearchRow } from "../../../shared/lookup/types";

/** What the player looks for; the region is kept by itself. */
export interface TypedSearch {
  readonly text: string;
  /** Null searches every server of the region. */
  readonly serverId: number | null;
  readonly page: number;
}

/** What the tab shows again when the player comes back to it. */
export const keptSearch: { typed: TypedSearch; picked: SearchRow | null } = {
  typed: { text: "", serverId: null, page: 1 },
  picked: null,
};
