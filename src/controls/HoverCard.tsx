import {
  type FocusEvent,
  type HTMLAttributes,
  type PointerEvent,
  type ReactNode,
  type RefObject,
  useCallback,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { isFocusHanded } from "./hand-focus";
import { type HoverSurroundings, placeBeside, placeNear } from "./hover-place";

export const HOVER_DELAY_MS = 110;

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
  const wrapper = useRef<HTMLSpanElement>(null);
  const { shown, hide, ...events } = useHover(wrapper);

  return (
    <span {...attributes} ref={wrapper} className={`hv ${className}`} {...events}>
      {children}
      {shown &&
        createPortal(
          <Card target={wrapper} placement={placement} onEscape={hide}>
            {card()}
          </Card>,
          document.body,
        )}
    </span>
  );
}

/** The wrapper that an element belongs to: of nested ones the inner. */
function hoverOwner(element: EventTarget | null): Element | null {
  return element instanceof Element ? element.closest(".hv") : null;
}

/**
 * The one card that shows. Lists change their order under a resting pointer, and the keyboard scrolls
 * them. The browser tells it as if the pointer had come to another row: until it moves by itself, the
 * card stays.
 */
let open: { readonly id: string; readonly close: () => void } | null = null;

function useHover(wrapper: RefObject<Element | null>) {
  const id = useId();
  const [shown, setShown] = useState(false);
  const [isNear, setIsNear] = useState(false);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const pointerOnOwn = useRef(false);
  const pressed = useRef(false);

  const isOwn = (element: EventTarget | null) => hoverOwner(element) === wrapper.current;
  const stop = useCallback(() => {
    clearTimeout(waiting.current);
    if (open?.id === id) open = null;
  }, [id]);
  const show = () => {
    if (open?.id !== id) open?.close();
    open = { id, close: () => setShown(false) };
    setShown(true);
  };
  const hide = () => {
    stop();
    setShown(false);
  };
  const leave = () => {
    pointerOnOwn.current = false;
    setIsNear(false);
    hide();
  };
  const isElsewhere = useEffectEvent(leave);
  useEffect(() => stop, [stop]);
  useEffect(() => {
    if (!isNear) return;
    const listeners = new AbortController();
    const { signal } = listeners;
    // A row that is moved in the page loses the pointer without a word.
    const onPoint = ({ type, target }: Event) => {
      if (type === "pointerover" && open?.id === id) return;
      if (!wrapper.current?.contains(target as Node)) isElsewhere();
    };
    const onScroll = ({ target }: Event) => {
      if ((target as Node).contains(wrapper.current)) isElsewhere();
    };
    document.addEventListener("pointerover", onPoint, { capture: true, signal });
    document.addEventListener("pointermove", onPoint, { capture: true, signal });
    document.addEventListener("scroll", onScroll, { capture: true, signal });
    document.documentElement.addEventListener("pointerleave", () => isElsewhere(), { signal });
    return () => listeners.abort();
  }, [isNear, wrapper, id]);

  const point = ({ target }: PointerEvent) => {
    // Between the wrapper's own elements nothing changes: after a press the card stays away. Only one that
    // the keyboard has opened elsewhere gives way.
    const isOtherShown = open !== null && open.id !== id;
    if (isOwn(target) === pointerOnOwn.current && !isOtherShown) return;
    pointerOnOwn.current = isOwn(target);
    setIsNear(true);
    if (!pointerOnOwn.current) return hide();
    clearTimeout(waiting.current);
    waiting.current = setTimeout(show, HOVER_DELAY_MS);
  };

  return {
    shown,
    hide,
    onPointerMove: point,
    onPointerOver(event: PointerEvent) {
      if (open === null) point(event);
    },
    onPointerLeave() {
      if (open?.id !== id) leave();
    },
    onPointerDown() {
      hide();
      // A text field clicked into counts as visibly focused, so the press has to be remembered.
      pressed.current = true;
      const forget = () => {
        pressed.current = false;
      };
      window.addEventListener("keydown", forget, { capture: true, once: true });
    },
    onFocus({ target }: FocusEvent) {
      if (pressed.current || isFocusHanded() || !target.matches(":focus-visible")) return;
      clearTimeout(waiting.current);
      if (isOwn(target)) show();
      else hide();
    },
    onBlur({ relatedTarget }: FocusEvent) {
      if (!wrapper.current?.contains(relatedTarget as Node | null)) hide();
    },
  };
}

interface CardProps {
  readonly target: RefObject<Element | null>;
  readonly placement: Placement;
  readonly onEscape: () => void;
  readonly children: ReactNode;
}

function Card({ target, placement, onEscape, children }: CardProps) {
  const id = useId();
  const card = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const element = card.current;
    if (!element) return;
    const place = () => {
      if (!target.current) return;
      const around = surroundings(target.current, element);
      const { x, y } = placement === "beside" ? placeBeside(around) : placeNear(around);
      Object.assign(element.style, { left: `${x}px`, top: `${y}px`, visibility: "visible" });
    };
    place();
    // Also tells once at the start, when a target reached by the keyboard has scrolled into view.
    const observer = new ResizeObserver(place);
    observer.observe(element);
    return () => observer.disconnect();
  }, [target, placement]);

  // It is read out with what has the focus.
  useEffect(() => {
    const { activeElement } = document;
    if (!activeElement || !target.current?.contains(activeElement)) return;
    activeElement.setAttribute("aria-describedby", id);
    return () => activeElement.removeAttribute("aria-describedby");
  }, [target, id]);

  useEffect(() => {
    const listen = (event: KeyboardEvent) => {
      if (event.key === "Escape") onEscape();
    };
    document.addEventListener("keydown", listen);
    return () => document.removeEventListener("keydown", listen);
  });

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
    target: target.getBoundingClientRect(),
    card: card.getBoundingClientRect(),
    window: { width: window.innerWidth, height: window.innerHeight },
    screenRight: (screen.availLeft ?? 0) + screen.availWidth - window.screenX,
    panel: panel
      ? {
          box: panel.getBoundingClientRect(),
          open: panel.hasAttribute("data-panel-open"),
          rowTop: row.getBoundingClientRect().top,
        }
      : undefined,
  };
}
