import { IS_SAMPLE_DATA, SAMPLE_DATA_WORDS } from "../../catalog/origin";

/**
 * Says below a page or a card where its facts come from. Every such line comes through here: made-up
 * facts must not be put down to anybody. `own` is what holds for both: "your prices stay on this PC".
 */
export function sourceNote(source: string, own?: string): string {
  const note = IS_SAMPLE_DATA ? SAMPLE_DATA_WORDS : source;
  return own ? `${note.replace(/\.$/, "")} · ${own}` : note;
}
