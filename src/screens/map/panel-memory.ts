import { storedChoice } from "../../choices/use-kept-choice";

/** Screen pixels. The map under the panel starts at the gap and the panel's width. */
export const PANEL_WIDTH_PX = 280;
export const PANEL_FOLDED_PX = 36;
export const PANEL_GAP_PX = 12;

const DEFAULT_OPEN_GROUPS: readonly string[] = ["travel", "bosses", "collectibles", "exploration"];

/** 1 if the panel was folded last: the page knows it though the settings may not come. */
export const FOLDED = storedChoice<0 | 1>("corvanta.map.folded", stored =>
  stored === 1 || stored === true ? 1 : 0,
);

/** The layer groups that stand open, by their ids. */
export const OPEN_GROUPS = storedChoice<readonly string[]>("corvanta.map.open", stored =>
  Array.isArray(stored) ? stored.filter(id => typeof id === "string") : DEFAULT_OPEN_GROUPS,
);
