import { memo } from "react";
import { type ClockView, serverTimeWords, zoneCity } from "../../../../shared/timers/time-words";
import type { TimerWindow } from "../../../../shared/timers/types";
import { dayWords } from "../../../../shared/words/dates";
import { timeWords } from "../../../../shared/words/times";

interface WindowTimesProps {
  readonly running: TimerWindow | null;
  readonly next: readonly TimerWindow[];
  readonly clock: ClockView;
  /** The quarter hour that has begun. */
  readonly quarter: number;
}

/** The running window and the ones that follow, three in all. */
export const WindowTimes = memo(function WindowTimes({
  running,
  next,
  clock,
  quarter,
}: WindowTimesProps) {
  const windows = running ? [running, ...next] : next;
  if (windows.length === 0) return null;
  return (
    <ol className="tm-times" data-clock12={clock.clock12 || undefined}>
      {windows.slice(0, 3).map(window => (
        <li
          key={window.start}
          className="tm-time"
          data-now={window === running || undefined}
          data-next={window === next[0] || undefined}
        >
          <b>{rangeWords(window, clock.clock12)}</b>
          <span>{window === running ? "now" : dayWords(window.start, quarter)}</span>
          <ServerTime instant={window.start} clock={clock} />
        </li>
      ))}
    </ol>
  );
});

function ServerTime({ instant, clock }: { readonly instant: number; readonly clock: ClockView }) {
  const { clock12, server } = clock;
  if (server === null || serverTimeWords(instant, clock) === null) return null;
  return (
    <small>
      <span className="tm-unbroken">{timeWords(instant, clock12, server)}</span>{" "}
      <span className="tm-unbroken tm-city">{zoneCity(server)}</span>
    </small>
  );
}

/** The 12-hour clock has no room for the end. */
function rangeWords({ start, end }: TimerWindow, clock12: boolean): string {
  const from = timeWords(start, clock12);
  return clock12 || end <= start ? from : `${from}–${timeWords(end, false)}`;
}
