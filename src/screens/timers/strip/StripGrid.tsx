import { memo } from "react";
import type { ResetMarker } from "./strip-lanes";
import { positionOf, type StripView, type Tick } from "./strip-view";

interface StripGridProps {
  readonly ticks: readonly Tick[];
  readonly markers: readonly ResetMarker[];
  readonly view: StripView;
}

/** The lines across all lanes. */
export const StripGrid = memo(function StripGrid({ ticks, markers, view }: StripGridProps) {
  const lineAt = (instant: number) => ({ left: `${positionOf(instant, view)}%` });
  return (
    <div className="tm-grid">
      {ticks.map(({ at, isMajor, day }) => (
        <i key={at} data-line={day ? "day" : isMajor ? "major" : "hour"} style={lineAt(at)} />
      ))}
      {markers.map(({ at }) => (
        <i key={at} data-line="reset" style={lineAt(at)} />
      ))}
      <i data-line="now" style={lineAt(view.now)} />
    </div>
  );
});
