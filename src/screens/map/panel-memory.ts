import { readStored, store } from "../../choices/page-storage";

/** Screen pixels. The map under the panel starts at the gap and the panel's width. */
export const PANEL_WIDTH_PX = 280;
export const PANEL_FOLDED_PX = 36;
export const PANEL_GAP_PX = 12;

const FOLDED_KEY = "corvanta.map.folded";
const OPEN_KEY = "corvanta.map.open";

const DEFAULT_OPEN_GROUPS: readonly string[] = ["travel", "bosses", "collectibles", "exploration"];

/** Whether the panel was folded last: the page knows it before the settings have come. */
export function readFolded(): boolean {
  return readStored(FOLDED_KEY) === "1";
}

export function storeFolded(isFolded: boolean): void {
  store(FOLDED_KEY, isFolded ? "1" : "0");
}

/** The layer groups that stand open, by their ids. */
export function readOpenGroups(): readonly string[] {
  try {
    const stored: unknown = JSON.parse(readStored(OPEN_KEY) ?? "");
    if (Array.isArray(stored)) return stored.filter(id => typeof id === "string");
  } catch {
    // Nothing usable is kept.
  }
  return DEFAULT_OPEN_GROUPS;
}

export function storeOpenGroups(ids: readonly string[]): void {
  store(OPEN_KEY, JSON.stringify(ids));
}
