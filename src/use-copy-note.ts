import { useEffect, useRef, useState } from "react";
import { copyText } from "./clipboard";

/** What became of the last text copied; null once the note has had its time. */
export type CopyNote = "done" | "failed" | null;

/** Copies texts and keeps a note about the last one for so many milliseconds. */
export function useCopyNote(lifeMs: number): [note: CopyNote, copy: (text: string) => void] {
  const [note, setNote] = useState<CopyNote>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function copy(text: string) {
    const isCopied = await copyText(text);
    clearTimeout(timer.current);
    setNote(isCopied ? "done" : "failed");
    timer.current = setTimeout(setNote, lifeMs, null);
  }
  return [note, text => void copy(text)];
}
