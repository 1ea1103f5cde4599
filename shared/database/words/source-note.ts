import { IS_SAMPLE_DATA, SAMPLE_DATA_WORDS } from "../../catalog/origin";

/**
 * Says at the foot of a page where its facts come from. Every such line comes through here or through
 * `cardSource`: made-up facts must not be put down to anybody. `own` is what holds for both: "your prices
 * stay on this PC".
 */
export function sourceNote(source: string, own?: string): string {
  const note = IS_SAMPLE_DATA ? SAMPLE_DATA_WORDS : source;
  return own ? `${note.replace(/\.$/, "")} · ${own}` : note;
}

/** The same for a card or a part of such a page. Sample data is told of once, at the page's foot. */
export const cardSource = (source: string): string | null => (IS_SAMPLE_DATA ? null : source);
