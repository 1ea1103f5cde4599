import { useEffect, useRef, useState } from "react";

/** What became of the last text copied; null once the note has had its time. */
export type CopyNote = "done" | "failed" | null;

/** Copies texts and keeps a note about the last one for so many milliseconds. */
export function useCopyNote(lifeMs: number): [note: CopyNote, copy: (text: string) => void] {
  const [note, setNote] = useState<CopyNote>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function copy(text: string) {
    let next: CopyNote = "done";
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      next = "failed";
    }
    clearTimeout(timer.current);
    setNote(next);
    timer.current = setTimeout(setNote, lifeMs, null);
  }
  return [note, text => void copy(text)];
}
