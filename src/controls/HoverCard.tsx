import {
  type HTMLAttributes,
  type ReactNode,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { type HoverSurroundings, placeBeside, placeNear } from "./hover-place";
import { addCardTarget } from "./shown-card";

type Placement = "auto" | "beside";

/** The attributes go to the wrapper. `tabIndex` 0 lets the keyboard reach it if it holds no control. */
interface HoverCardProps extends HTMLAttributes<HTMLSpanElement> {
  /** Draws the card; called only while it shows. */
  readonly card: () => ReactNode;
  /** "beside" stands beside the element marked `data-hover-beside`, level with `data-hover-row`. */
  readonly placement?: Placement;
}

/** Wraps a target; the card shows when the pointer rests on it or the keyboard reaches it. */
export function HoverCard({
  card,
  children,
  className = "",
  placement = "auto",
  ...attributes
}: HoverCardProps) {
  /** The wrapper, while its card shows. */
  const [target, setTarget] = useState<Element | null>(null);
  const wrapper = useCallback((it: HTMLSpanElement) => addCardTarget(it, setTarget), []);

  return (
    <span {...attributes} ref={wrapper} className={`hv ${className}`}>
      {children}
      {target &&
        createPortal(
          <Card target={target} placement={placement}>
            {card()}
          </Card>,
          document.body,
        )}
    </span>
  );
}

interface CardProps {
  readonly target: Element;
  readonly placement: Placement;
  readonly children: ReactNode;
}

function Card({ target, placement, children }: CardProps) {
  const id = useId();
  const card = useRef<HTMLDivElement>(null);

  const place = useCallback(() => {
    const element = card.current;
    if (!element) return;
    const around = surroundings(target, element);
    const { x, y } = placement === "beside" ? placeBeside(around) : placeNear(around);
    Object.assign(element.style, { left: `${x}px`, top: `${y}px`, visibility: "visible" });
  }, [target, placement]);
  useLayoutEffect(() => {
    place();
    // Also tells once at the start, when a target reached by the keyboard has scrolled into view.
    const observer = new ResizeObserver(place);
    if (card.current) observer.observe(card.current);
    return () => observer.disconnect();
  }, [place]);
  // What has the focus may move along with its list, as a player's last casts do.
  useLayoutEffect(() => {
    if (target.contains(document.activeElement)) place();
  });

  // It is read out with what has the focus.
  useEffect(() => {
    const { activeElement } = document;
    if (!activeElement || !target.contains(activeElement)) return;
    activeElement.setAttribute("aria-describedby", id);
    return () => activeElement.removeAttribute("aria-describedby");
  }, [target, id]);

  return (
    <div ref={card} id={id} className="hv-card" role="tooltip">
      {children}
    </div>
  );
}

function surroundings(target: Element, card: Element): HoverSurroundings {
  const panel = target.closest("[data-hover-beside]");
  const row = target.closest("[data-hover-row]") ?? target;
  // `availLeft` is not in the standard's list, yet every Chromium has it.
  const screen = window.screen as Screen & { readonly availLeft?: number };
  return {
    target: boxOf(target),
    card: card.getBoundingClientRect(),
    window: { width: window.innerWidth, height: window.innerHeight },
    screenRight: (screen.availLeft ?? 0) + screen.availWidth - window.screenX,
    panel: panel
      ? {
          box: panel.getBoundingClientRect(),
          open: panel.hasAttribute("data-panel-open"),
          rowTop: boxOf(row).top,
        }
      : undefined,
  };
}

/** A page may lay the wrapper's content out as its own: then only that has a box. */
function boxOf(element: Element): DOMRect {
  if (getComputedStyle(element).display !== "contents") return element.getBoundingClientRect();
  const content = document.createRange();
  content.selectNodeContents(element);
  return content.getBoundingClientRect();
}
