import { useDeferredValue } from "react";
import { type ClockView, zoneWords } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { storedChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import type { TimerStates } from "../../../timers/use-timer-states";
import { WeekTable } from "../week/WeekTable";
import { RANGES, rangeOf, WEEK } from "./range";
import { TimelineStrip } from "./TimelineStrip";

const RANGE = storedChoice("corvanta.timers.range", rangeOf);

interface StripCardProps {
  /** Those that have windows; the same list until it changes. */
  readonly timers: readonly Timer[];
  /** The same function until a zone changes. */
  readonly zoneOf: (timer: Timer) => string;
  readonly states: TimerStates;
  readonly now: number;
  /** The same object until it changes. */
  readonly clock: ClockView;
  /** The zone of the region's server, also while its times are not shown. */
  readonly serverZone: string;
}

/** The timeline of the coming hours or the table of the week, whichever the player picked. */
export function StripCard({ serverZone, ...timeline }: StripCardProps) {
  const [hours, setHours] = useKeptChoice(RANGE);
  // The pressed range shows at once, and its table a moment later, with its title.
  const shownHours = useDeferredValue(hours);
  const { timers, zoneOf, now, clock } = timeline;
  return (
    <section className="card tm-strip">
      <header className="tm-strip-head">
        <h2 className="heading">
          {shownHours === WEEK
            ? `This week · ${zoneWords(serverZone)}`
            : `Next ${shownHours} hours`}
        </h2>
        <SegmentedRadio
          className="segmented-s"
          label="Range"
          value={hours}
          choices={RANGES}
          onChange={setHours}
          choosesByArrow
        />
      </header>
      {shownHours === WEEK ? (
        <WeekTable
          timers={timers}
          zoneOf={zoneOf}
          now={now}
          serverZone={serverZone}
          clock12={clock.clock12}
        />
      ) : (
        <TimelineStrip {...timeline} hours={shownHours} />
      )}
    </section>
  );
}
