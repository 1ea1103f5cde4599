import { useState } from "react";
import { LOGO_URL } from "../../../controls/logo";
import { useOverlayDrag } from "../window/use-overlay-drag";
import { useReportSize } from "../window/use-report-size";
import "./OverlayBubble.css";

interface OverlayBubbleProps {
  readonly isLocked: boolean;
  readonly onOpen: () => void;
}

/** The folded plate. */
export function OverlayBubble({ isLocked, onOpen }: OverlayBubbleProps) {
  const [bubble, setBubble] = useState<HTMLElement | null>(null);
  useOverlayDrag(bubble);
  useReportSize(bubble);
  return (
    <button
      ref={setBubble}
      type="button"
      className="ov-bubble"
      aria-label="Open the overlay"
      title="Open the overlay"
      data-locked={isLocked || undefined}
      onClick={onOpen}
    >
      <img src={LOGO_URL} alt="" draggable={false} />
    </button>
  );
}
