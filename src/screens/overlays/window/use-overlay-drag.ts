import { useEffect } from "react";
import { bridge } from "../../../bridge";
import { POPUPS } from "./popups";

const DRAG_THRESHOLD_PX = 4;

const CONTROLS = `button, input, select, textarea, a, ${POPUPS}`;

type Axis = "both" | "y";

/**
 * Lets the player drag an overlay's window by an element of its page, given as a state
 * as in `useReportSize`. Controls in it work as usual; one marked `data-drag-button`
 * drags too, as does the element itself. Nothing drags in an element marked `data-locked`.
 * While a drag runs, the page's root has the class `ov-dragging`.
 */
export function useOverlayDrag(element: HTMLElement | null, axis: Axis = "both"): void {
  useEffect(() => (element ? dragBy(element, axis) : undefined), [element, axis]);
}

interface Press {
  readonly pointerId: number;
  readonly holder: Element;
  readonly x: number;
  readonly y: number;
  isDrag: boolean;
}

function dragBy(element: HTMLElement, axis: Axis): () => void {
  let press: Press | null = null;

  function onPress(event: PointerEvent) {
    letClickThrough();
    if (event.button !== 0 || element.closest("[data-locked]")) return;
    const control = controlWithin(element, event.target);
    if (control && !control.matches("[data-drag-button]")) return;
    end();
    const { pointerId, screenX, screenY } = event;
    // The click goes to whoever holds the pointer: a button has to hold it itself.
    press = { pointerId, holder: control ?? element, x: screenX, y: screenY, isDrag: false };
  }

  // Measured from the press on the screen, so the window moving below the pointer changes nothing.
  function onMove(event: PointerEvent) {
    if (event.pointerId !== press?.pointerId) return;
    const dx = axis === "y" ? 0 : event.screenX - press.x;
    const dy = event.screenY - press.y;
    if (!press.isDrag) {
      if (Math.hypot(dx, dy) < DRAG_THRESHOLD_PX) return;
      press.isDrag = true;
      // Held from the press on, the pointer would come back to its row with the release, as if to ask for
      // the row's card.
      press.holder.setPointerCapture(press.pointerId);
      document.documentElement.classList.add("ov-dragging");
      bridge.overlayDrag({ kind: "start" });
    }
    bridge.overlayDrag({ kind: "move", dx, dy });
  }

  function onRelease(event: PointerEvent) {
    if (event.pointerId === press?.pointerId) end();
  }

  function end() {
    if (!press) return;
    const { pointerId, holder, isDrag } = press;
    press = null;
    if (holder.hasPointerCapture(pointerId)) holder.releasePointerCapture(pointerId);
    if (!isDrag) return;
    document.documentElement.classList.remove("ov-dragging");
    bridge.overlayDrag({ kind: "end" });
    // The release counts as a click, which would press a dragged button.
    element.addEventListener("click", swallow, { capture: true, once: true });
  }

  function letClickThrough() {
    element.removeEventListener("click", swallow, { capture: true });
  }

  const listeners = new AbortController();
  const { signal } = listeners;
  element.addEventListener("pointerdown", onPress, { signal });
  // A quick pointer has left the element before it counts as dragging.
  window.addEventListener("pointermove", onMove, { signal });
  window.addEventListener("pointerup", onRelease, { signal });
  window.addEventListener("pointercancel", onRelease, { signal });
  window.addEventListener("lostpointercapture", onRelease, { signal });
  window.addEventListener("blur", end, { signal });
  return () => {
    listeners.abort();
    end();
    letClickThrough();
  };
}

function swallow(event: MouseEvent) {
  event.preventDefault();
  event.stopPropagation();
}

function controlWithin(element: HTMLElement, target: EventTarget | null): Element | null {
  const control = target instanceof Element ? target.closest(CONTROLS) : null;
  return control !== element && element.contains(control) ? control : null;
}
