export interface FittedTags {
  /** How many of the tags have room. */
  readonly count: number;
  /** How wide each of them may be; null when they all fit as they are. */
  readonly cap: number | null;
}

export interface TagRow {
  /** Of each tag by itself. */
  readonly widths: readonly number[];
  /** How narrow each may become. */
  readonly leastWidths: readonly number[];
  /** How many things the row stands for: a chip counts those without a tag. */
  readonly total: number;
  readonly chipWidth: number;
  readonly gap: number;
}

/** As many tags as fit in a row. The widest give way first, and all of them alike. */
export function fitTags(row: TagRow, room: number): FittedTags {
  const { widths, leastWidths, total, chipWidth, gap } = row;
  for (let count = widths.length; count > 0; count--) {
    const chipRoom = count < total ? gap + chipWidth : 0;
    const tags = widths.slice(0, count);
    const cap = commonCap(tags, room - chipRoom - gap * (count - 1));
    if (cap === null) return { count, cap };
    const isReadable = tags.every((width, i) => Math.min(width, cap) >= (leastWidths[i] ?? 0));
    if (cap > 0 && isReadable) return { count, cap };
  }
  return { count: 0, cap: null };
}

/** The narrow ones keep their width and leave the rest of the room to the others. */
function commonCap(widths: readonly number[], room: number): number | null {
  let left = room;
  for (const [i, width] of widths.toSorted((a, b) => a - b).entries()) {
    const share = left / (widths.length - i);
    if (width > share) return Math.floor(share);
    left -= width;
  }
  return null;
}
