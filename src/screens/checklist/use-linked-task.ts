import { useEffect, useMemo, useRef, useState } from "react";
import { useLinkWord } from "../../address/use-link-word";
import { usePassing } from "../../moments/use-passing";
import { taskRowId } from "./rows/row-kit";

const GLOW_MS = 2000;

export interface LinkedTask {
  /** The task that the last link led to: its row is shown whatever the filters say. */
  readonly id: string | null;
  /** The task whose row stands out for a moment. */
  readonly glowing: string | null;
}

/** Follows `/checklist?task=<id>` to that task's row, as soon as there is one. */
export function useLinkedTask(): LinkedTask {
  const [id, setId] = useState<string | null>(null);
  /** The link whose row has not been shown yet. */
  const waiting = useRef<string | null>(null);
  const { value: glowing, show } = usePassing<string>();
  useLinkWord("task", task => {
    setId(task);
    waiting.current = task;
  });

  // The row may come later: with the checklist, or with another character.
  useEffect(() => {
    // The first drawing after a link is still that of the link before.
    const row = id !== null && id === waiting.current && document.getElementById(taskRowId(id));
    if (!row) return;
    waiting.current = null;
    row.scrollIntoView({ block: "center" });
    show(id, GLOW_MS);
  });
  return useMemo(() => ({ id, glowing }), [id, glowing]);
}
