import { useEffect } from "react";
import type { OverlaySize } from "../../../../shared/overlays/meter-overlay";
import { bridge } from "../../../bridge";
import { POPUPS } from "./popups";

const SIZE_REPORT_MS = 80;

/**
 * Keeps an overlay's window as large as its page; the window shows once it was told the first size.
 * Give it the page's outermost element as a state, so that it follows when another one takes its place:
 *
 *     const [plate, setPlate] = useState<HTMLElement | null>(null);
 *     useReportSize(plate);
 *     return <div ref={setPlate}>…</div>;
 */
export function useReportSize(element: HTMLElement | null): void {
  useEffect(() => (element ? reportSize(element) : undefined), [element]);
}

function reportSize(element: HTMLElement): () => void {
  let last: OverlaySize = { width: 0, height: 0 };
  let quiet: ReturnType<typeof setTimeout> | undefined;

  function report() {
    const size = measureOverlayPage(element);
    if (size.width === last.width && size.height === last.height) return;
    last = size;
    bridge.overlaySize(size);
  }
  function reportSoon() {
    clearTimeout(quiet);
    quiet = setTimeout(report, SIZE_REPORT_MS);
  }

  const resized = new ResizeObserver(reportSoon);
  resized.observe(element);
  // Hover cards stand beside the element, in the page's body.
  const redrawn = new MutationObserver(reportSoon);
  redrawn.observe(document.body, {
    attributes: true,
    characterData: true,
    childList: true,
    subtree: true,
  });
  reportSoon();
  return () => {
    clearTimeout(quiet);
    resized.disconnect();
    redrawn.disconnect();
  };
}

/** The room that an element needs together with its popups and every hover card. */
function measureOverlayPage(element: HTMLElement): OverlaySize {
  const boxes = [
    element,
    ...element.querySelectorAll(POPUPS),
    ...document.querySelectorAll(".hv-card"),
  ].map(it => it.getBoundingClientRect());
  return {
    width: Math.ceil(Math.max(...boxes.map(box => box.right)) + window.scrollX),
    height: Math.ceil(Math.max(...boxes.map(box => box.bottom)) + window.scrollY),
  };
}
