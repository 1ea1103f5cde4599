import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useSearchParams } from "react-router";
import { usePassing } from "../../use-passing";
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
  const [query, setQuery] = useSearchParams();
  const [id, setId] = useState<string | null>(null);
  const isWaiting = useRef(false);
  const { value: glowing, show } = usePassing<string>();
  const asked = query.get("task");

  const arrive = useEffectEvent((task: string) => {
    setId(task);
    isWaiting.current = true;
    // The same link is an arrival again when it is followed again.
    setQuery({}, { replace: true });
  });
  useEffect(() => {
    if (asked !== null) arrive(asked);
  }, [asked]);

  // The row may come later: with the checklist, or with another character.
  useEffect(() => {
    const row = isWaiting.current && id !== null ? document.getElementById(taskRowId(id)) : null;
    if (id === null || !row) return;
    isWaiting.current = false;
    row.scrollIntoView({ block: "center" });
    show(id, GLOW_MS);
  });
  return { id, glowing };
}
