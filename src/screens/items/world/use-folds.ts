import { type RefObject, useLayoutEffect, useState } from "react";
import { flushSync } from "react-dom";
import type { WorldSectionId } from "./world-sections";

/** What is open and how far the page is scrolled; whoever comes back finds it so. */
const memory: { open: readonly WorldSectionId[]; top: number } = { open: [], top: 0 };

interface Folds {
  readonly open: readonly WorldSectionId[];
  readonly toggle: (id: WorldSectionId) => void;
  /** For the page's scroll event. */
  readonly keepPlace: () => void;
}

/** The sections that are open. One that opens comes into sight; when one folds, the rest keeps its place. */
export function useFolds(page: RefObject<HTMLElement | null>): Folds {
  const [open, setOpen] = useState(memory.open);
  useLayoutEffect(() => {
    page.current?.scrollTo({ top: memory.top });
  }, [page]);

  function show(ids: readonly WorldSectionId[]) {
    memory.open = ids;
    flushSync(() => setOpen(ids));
  }
  function toggle(id: WorldSectionId) {
    const scroller = page.current;
    if (!scroller) return;
    if (open.includes(id)) {
      const top = scroller.scrollTop - passedHeight(scroller, id);
      show(open.filter(other => other !== id));
      scroller.scrollTop = top;
    } else {
      show([...open, id]);
      const { body, below } = placeOf(scroller, id);
      if (below < 0 || below > scroller.clientHeight / 2) body?.scrollIntoView();
    }
  }
  return {
    open,
    toggle,
    keepPlace() {
      memory.top = page.current?.scrollTop ?? 0;
    },
  };
}

/** How much of an open section has scrolled away above its head. */
function passedHeight(scroller: HTMLElement, id: WorldSectionId): number {
  const { body, below } = placeOf(scroller, id);
  return Math.min(Math.max(-below, 0), body?.offsetHeight ?? 0);
}

/** How far below its head's resting place an open section begins. */
function placeOf(scroller: HTMLElement, id: WorldSectionId) {
  const body = document.getElementById(`dbx-fold-body-${id}`);
  if (!body) return { body, below: 0 };
  const top = body.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  return { body, below: top - Number.parseFloat(getComputedStyle(body).scrollMarginTop) };
}
