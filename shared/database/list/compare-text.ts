/** Names stand in English order, or two computers would show two orders. */
export const compareText: (one: string, other: string) => number = new Intl.Collator("en").compare;
