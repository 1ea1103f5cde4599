import { type ReactNode, useState } from "react";
import { useOverlayDrag } from "../window/use-overlay-drag";
import { useReportSize } from "../window/use-report-size";
import "../window/overlay-window.css";
import "./PlateFrame.css";

interface PlateFrameProps {
  readonly width: number;
  readonly isLocked: boolean;
  /** A picture of the plate is being taken. */
  readonly isSnapping: boolean;
  /** The Encounters panel stands beside the plate, where the hover cards would. */
  readonly isPanelOpen: boolean;
  readonly children: ReactNode;
}

export function PlateFrame({
  width,
  isLocked,
  isSnapping,
  isPanelOpen,
  children,
}: PlateFrameProps) {
  const [frame, setFrame] = useState<HTMLElement | null>(null);
  useOverlayDrag(frame);
  useReportSize(frame);
  return (
    <main
      ref={setFrame}
      className="ov-window ov-plate"
      style={{ width }}
      data-hover-beside
      data-panel-open={isPanelOpen || undefined}
      data-locked={isLocked || undefined}
      data-snapping={isSnapping || undefined}
    >
      {children}
    </main>
  );
}
