import { blockLines } from "../../../../shared/patches/blocks";
import type { NotesEntry } from "./entry";

/** Letters that read alike are one: capital and small, wide and plain, "㎏" and "kg". */
export function foldSearch(text: string): string {
  return text.normalize("NFKC").toLowerCase();
}

export function searchWords(query: string): string[] {
  return foldSearch(query).split(/\s+/).filter(Boolean);
}

const folded = new WeakMap<NotesEntry, string>();

/** All that can be found of an entry, folded once for as long as it lives. */
function searchText(entry: NotesEntry): string {
  let text = folded.get(entry);
  if (text === undefined) {
    const lines = entry.blocks?.flatMap(blockLines) ?? [];
    text = foldSearch([entry.title, entry.summary, ...lines].join("\n"));
    folded.set(entry, text);
  }
  return text;
}

/** Whether every word stands somewhere in an entry. */
export function matchesWords(entry: NotesEntry, words: readonly string[]): boolean {
  return words.every(word => searchText(entry).includes(word));
}
