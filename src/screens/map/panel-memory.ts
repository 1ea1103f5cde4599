import { readStored, store } from "../../choices/page-storage";
import { storedChoice } from "../../choices/use-kept-choice";

/** Screen pixels. The map under the panel starts at the gap and the panel's width. */
export const PANEL_WIDTH_PX = 280;
export const PANEL_FOLDED_PX = 36;
export const PANEL_GAP_PX = 12;

const FOLDED_KEY = "corvanta.map.folded";

const DEFAULT_OPEN_GROUPS: readonly string[] = ["travel", "bosses", "collectibles", "exploration"];

/** Whether the panel was folded last: the page knows it though the settings may not come. */
export function readFolded(): boolean {
  return readStored(FOLDED_KEY) === "1";
}

export function storeFolded(isFolded: boolean): void {
  store(FOLDED_KEY, isFolded ? "1" : "0");
}

/** The layer groups that stand open, by their ids. */
export const OPEN_GROUPS = storedChoice<readonly string[]>("corvanta.map.open", stored =>
  Array.isArray(stored) ? stored.filter(id => typeof id === "string") : DEFAULT_OPEN_GROUPS,
);
