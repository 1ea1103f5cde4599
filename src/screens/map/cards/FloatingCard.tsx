import { type ReactNode, type RefObject, useLayoutEffect, useRef } from "react";
import type { Spot } from "../../../../shared/map/box";
import { cardPosition } from "../../../../shared/map/card-position";
import type { MapCanvasHandle } from "../canvas/types";
import type { Signal } from "../signal";
import { useFocusReturn } from "../use-focus-return";

/** Where cards float. */
export interface CardPane {
  readonly canvas: RefObject<MapCanvasHandle | null>;
  /** Told with every step of a moving view. */
  readonly moves: Signal<void>;
  /** Screen pixels at the left edge that the side panel covers. */
  readonly inset: number;
}

interface FloatingCardProps {
  readonly pane: CardPane;
  /** The place that it is about, on the zone's canvas. */
  readonly at: Spot;
  /** It stays and can be used; else it goes with the pointer. */
  readonly pinned: boolean;
  /** Out of sight for a while, as during a zoom. */
  readonly hidden: boolean;
  readonly children: ReactNode;
}

/** Stands beside a place of the map and moves along with it. */
export function FloatingCard({ pane, at, pinned, hidden, children }: FloatingCardProps) {
  const card = useRef<HTMLDivElement>(null);
  const { canvas, moves, inset } = pane;
  const { x, y } = at;
  useFocusReturn(card, canvas);

  useLayoutEffect(() => {
    const own = card.current;
    const around = own?.parentElement;
    if (!own || !around) return;
    const place = () => {
      const point = canvas.current?.pointOf(x, y);
      if (!point) return;
      const size = { width: own.offsetWidth, height: own.offsetHeight };
      const room = { width: around.clientWidth, height: around.clientHeight, inset };
      const { left, top } = cardPosition(point, size, room);
      own.style.translate = `${Math.round(left)}px ${Math.round(top)}px`;
      own.dataset.placed = "";
    };
    place();
    const sizes = new ResizeObserver(place);
    sizes.observe(own);
    sizes.observe(around);
    const stop = moves.listen(place);
    return () => {
      sizes.disconnect();
      stop();
    };
  }, [canvas, moves, inset, x, y]);

  return (
    <div
      ref={card}
      className="mc-frame"
      {...(pinned ? { role: "dialog", "aria-label": "Pin card" } : { role: "tooltip" })}
      data-hidden={hidden || undefined}
    >
      {children}
    </div>
  );
}
