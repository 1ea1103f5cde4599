import { copyText } from "../clipboard";
import { usePassing } from "./use-passing";

/** What became of the last text copied. */
type CopyNote = keyof typeof COPY_WORDS;

export const COPY_WORDS = { done: "Copied", failed: "Not copied" } as const;

/** Copies texts and keeps a note about the last one for so many milliseconds. */
export function useCopyNote(lifeMs: number): [note: CopyNote | null, copy: (text: string) => void] {
  const { value: note, show } = usePassing<CopyNote>();
  const copy = async (text: string) => show((await copyText(text)) ? "done" : "failed", lifeMs);
  return [note, text => void copy(text)];
}
