import { type RefObject, useLayoutEffect } from "react";
import { flushSync } from "react-dom";
import { keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import type { WorldSectionId } from "./world-sections";

const OPEN = keptChoice<readonly WorldSectionId[]>([]);

interface Folds {
  readonly open: readonly WorldSectionId[];
  readonly toggle: (id: WorldSectionId) => void;
}

/** The sections that are open. One that opens comes into sight; when one folds, the rest keeps its place. */
export function useFolds(page: RefObject<HTMLElement | null>): Folds {
  const [open, choose] = useKeptChoice(OPEN);
  const keptScroll = useKeptScroll("world");
  useLayoutEffect(() => keptScroll(page.current), [page, keptScroll]);

  const show = (ids: readonly WorldSectionId[]) => flushSync(() => choose(ids));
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
  return { open, toggle };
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
