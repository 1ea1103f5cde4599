import { memo } from "react";
import { kindLabel, timerKind } from "../../../timers/timer-kind";
import { type Lane, type LaneWindow, leadTimer } from "./strip-lanes";

const KINDS = ["event", "pvp", "boss", "abyss", "shop", "reset", "own"] as const;

interface StripLegendProps {
  readonly lanes: readonly { readonly lane: Lane; readonly windows: readonly LaneWindow[] }[];
  readonly hasResets: boolean;
}

export const StripLegend = memo(function StripLegend({ lanes, hasResets }: StripLegendProps) {
  const kindOf = (lane: Lane) => timerKind(leadTimer(lane));
  const shown = new Set(
    lanes.filter(({ windows }) => windows.length > 0).map(({ lane }) => kindOf(lane)),
  );
  const withPortal = lanes.find(({ lane }) => lane.timers.some(timer => timer.portal));
  return (
    <ul className="tm-legend">
      {KINDS.filter(kind => shown.has(kind)).map(kind => (
        <li key={kind} data-kind={kind}>
          <i />
          {kind === "own" ? "Own" : kindLabel(kind)}
        </li>
      ))}
      <li>
        <i data-swatch="running" />
        running
      </li>
      {withPortal && (
        <li data-kind={kindOf(withPortal.lane)}>
          <i data-swatch="portal" />
          portal open
        </li>
      )}
      {hasResets && (
        <li>
          <i data-swatch="reset" />
          reset
        </li>
      )}
    </ul>
  );
});
