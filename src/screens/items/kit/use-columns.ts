import { useEffectEvent, useLayoutEffect, useState } from "react";
import { flushSync } from "react-dom";
import type { VirtualWindow } from "../use-virtual-window";

/** Kept free at the right end, for the focus ring. */
const SPARE_WIDTH = 4;

export interface Tiles {
  readonly minWidth: number;
  readonly gap: number;
  /** From one line of tiles to the next. */
  readonly pitch: number;
}

/** How many tiles stand side by side; 0 until the width is known. */
export const useColumns = (isGrid: boolean) => useState(isGrid ? 0 : 1);

/** Fits the columns to the list's width, also while a drawer opens or closes beside it. */
export function useFittedColumns(
  list: VirtualWindow,
  tiles: Tiles | null,
  [columns, setColumns]: ReturnType<typeof useColumns>,
): void {
  const refit = useEffectEvent((element: HTMLElement, { minWidth, gap, pitch }: Tiles) => {
    const width = element.clientWidth - SPARE_WIDTH;
    const next = width > 0 ? Math.max(1, Math.floor((width + gap) / (minWidth + gap))) : 0;
    if (next === columns) return;
    const anchor = anchorIn(element);
    flushSync(() => {
      setColumns(next);
      if (!anchor || next === 0) return;
      // The tile that the player looks at stays at its height, and keeps the focus.
      const place = list.first * columns + anchor.place;
      list.drawAt(Math.floor(place / next) * pitch - anchor.top);
    });
  });

  const { ref } = list;
  const { minWidth, gap, pitch } = tiles ?? {};
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element || !minWidth || !pitch) return;
    const observer = new ResizeObserver(() => refit(element, { minWidth, gap: gap ?? 0, pitch }));
    observer.observe(element);
    return () => observer.disconnect();
  }, [ref, minWidth, gap, pitch]);
}

/** The tile that is open or has the focus, else the first one in sight; counted from the first drawn one. */
function anchorIn(list: HTMLElement): { place: number; top: number } | null {
  const listTop = list.getBoundingClientRect().top;
  const tiles = [...list.querySelectorAll('[role="listitem"]')].map((tile, place) => ({
    place,
    isMeant: tile.matches('[aria-current="true"], :focus-within'),
    top: tile.getBoundingClientRect().top - listTop,
  }));
  const inSight = tiles.filter(({ top }) => top >= 0 && top < list.clientHeight);
  return inSight.find(({ isMeant }) => isMeant) ?? inSight[0] ?? null;
}
