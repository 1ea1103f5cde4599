/** What a page opens on top of itself: popovers and the lists of list boxes. */
export const POPUPS = "[role='dialog'], [role='listbox']";
