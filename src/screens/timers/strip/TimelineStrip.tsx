import "./strip.css";
import { useMemo, useState } from "react";
import type { ClockView } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { oneStop } from "../../../controls/one-stop";
import { slotOf } from "../../../timers/slots";
import type { TimerStates } from "../../../timers/use-timer-states";
import { StripAxis } from "./StripAxis";
import { StripGrid } from "./StripGrid";
import { StripLane } from "./StripLane";
import { StripLegend } from "./StripLegend";
import { laneWindows, resetMarkers, stripLanes, type ZoneOf } from "./strip-lanes";
import { hourTicks, stripView } from "./strip-view";
import { useWidth } from "./use-width";

interface TimelineStripProps {
  readonly timers: readonly Timer[];
  readonly zoneOf: ZoneOf;
  readonly states: TimerStates;
  readonly now: number;
  readonly hours: number;
  readonly clock: ClockView;
}

/** The coming hours: a lane for each timer, with a block for each of its windows. */
export function TimelineStrip({ timers, zoneOf, states, now, hours, clock }: TimelineStripProps) {
  // Within a slot nothing moves by as much as half a pixel.
  const slot = slotOf(now);
  const [origin] = useState(slot);
  const [width, measure] = useWidth(760);
  const view = useMemo(() => stripView(slot, hours, width), [slot, hours, width]);
  const { ticks, lanes, markers } = useMemo(
    () => ({
      ticks: hourTicks(view, hours),
      lanes: stripLanes(timers).map(lane => ({ lane, windows: laneWindows(lane, zoneOf, view) })),
      markers: resetMarkers(timers, zoneOf, view),
    }),
    [timers, zoneOf, view, hours],
  );
  if (lanes.length === 0 && markers.length === 0) {
    return <p className="tm-empty">Nothing on the clock under this filter.</p>;
  }

  return (
    <>
      <div className="tm-axis">
        <div ref={measure}>
          <StripAxis ticks={ticks} markers={markers} view={view} clock={clock} />
        </div>
      </div>
      <div ref={oneStop} className="tm-lanes">
        <StripGrid ticks={ticks} markers={markers} view={view} />
        {lanes.map(({ lane, windows }) => (
          <StripLane
            key={lane.key}
            lane={lane}
            windows={windows}
            states={states}
            now={now}
            view={view}
            origin={origin}
            clock={clock}
          />
        ))}
      </div>
      <StripLegend lanes={lanes} hasResets={markers.length > 0} />
    </>
  );
}
