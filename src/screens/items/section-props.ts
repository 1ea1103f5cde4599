import type { DatabasePatch, DatabaseSettings } from "../../../shared/database/settings";
import type { ItemIndex } from "../../database/item-index";

/** What a section's view is given; it takes what it needs. */
export interface SectionProps {
  readonly index: ItemIndex;
  /** The user's own prices, by item id. */
  readonly prices: DatabaseSettings["prices"];
  /** Shows at once. If it can't be written, the tab says so. */
  readonly patch: (patch: DatabasePatch) => Promise<DatabaseSettings>;
}
