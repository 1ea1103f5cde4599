const LONGEST = 24;

/** A name or a code for the words of a way back: two short lines hold it, and what became of it. */
export const shortName = (text: string) =>
  text.length > LONGEST ? `${text.slice(0, LONGEST).trimEnd()}…` : text;
