/** The first sentence about the checklist. */
export const WHAT_IT_LISTS = "Every daily and weekly task of VAEL 2 Global.";
