import { blockLines } from "../../../../shared/patches/blocks";
import { foldText, holdsWords } from "../../../../shared/search";
import type { NotesEntry } from "./entry";

const folded = new WeakMap<NotesEntry, string>();

/** All that can be found of an entry, folded once for as long as it lives. */
function searchText(entry: NotesEntry): string {
  let text = folded.get(entry);
  if (text === undefined) {
    const lines = entry.blocks?.flatMap(blockLines) ?? [];
    text = foldText([entry.title, entry.summary, ...lines].join("\n"));
    folded.set(entry, text);
  }
  return text;
}

/** Whether every word stands somewhere in an entry. */
export function matchesWords(entry: NotesEntry, words: readonly string[]): boolean {
  return holdsWords(searchText(entry), words);
}
