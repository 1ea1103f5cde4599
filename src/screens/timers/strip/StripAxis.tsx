import { memo } from "react";
import type { ClockView } from "../../../../shared/timers/time-words";
import { timeWords } from "../../../../shared/words/times";
import { HoverCard } from "../../../controls/HoverCard";
import { StripHoverCard } from "./StripHoverCard";
import type { ResetMarker } from "./strip-lanes";
import {
  nowLabelLeft,
  positionOf,
  resetLabels,
  type StripView,
  type Tick,
  tickLabels,
} from "./strip-view";

interface StripAxisProps {
  readonly ticks: readonly Tick[];
  readonly markers: readonly ResetMarker[];
  readonly view: StripView;
  readonly clock: ClockView;
}

export const StripAxis = memo(function StripAxis(props: StripAxisProps) {
  const { ticks, markers, view, clock } = props;
  const { clock12 } = clock;
  return (
    <>
      <span className="tm-now-label" style={{ left: nowLabelLeft(view) }}>
        Now
      </span>
      {tickLabels(ticks, view, clock12).map(({ at, day, endsAtTick }) => (
        <span
          key={at}
          data-ends-here={endsAtTick || undefined}
          style={{ left: `${positionOf(at, view)}%` }}
        >
          {day !== null && <b>{day}</b>}
          {timeWords(at, clock12)}
        </span>
      ))}
      {resetLabels(markers, view).map(({ at, name, isFlipped }) => (
        <HoverCard
          key={at}
          className="tm-reset-label"
          data-flipped={isFlipped || undefined}
          style={{ left: `${positionOf(at, view)}%` }}
          card={() => (
            <StripHoverCard
              timer={{ name, kind: "reset", line: "" }}
              start={at}
              end={at}
              clock={clock}
            />
          )}
        >
          {name}
        </HoverCard>
      ))}
    </>
  );
});
