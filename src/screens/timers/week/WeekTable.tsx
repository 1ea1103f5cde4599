/*
 * Lays out one week of timers as a table, a row per timer and a column per day. Timers of kind
 * "season" and those whose `global` is false are left out, and `weekRow` turns the rest into
 * either a sentence or seven day cells. A sentence spans the seven columns, while cells go through
 * `DayCell`. Column heads, cells and the mark for today share one index that counts from Monday.
 */
import "./WeekTable.css";
import { useMemo } from "react";
import { zoneWords } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { wallOf } from "../../../../shared/timers/zones";
import { HOUR } from "../../../../shared/units";
import { WEEKDAYS } from "../../../../shared/words/dates";
import { type WeekDay, weekRow } from "./week-row";

/**
 * Moves the first weekday, Sunday, to the end, so index 0 is Monday as in the cells of `weekRow`.
 */
const DAYS = [...WEEKDAYS.slice(1), WEEKDAYS[0]];

interface WeekTableProps {
  readonly timers: readonly Timer[];
  readonly zoneOf: (timer: Timer) => string;
  readonly now: number;
  readonly serverZone: string;
  readonly clock12: boolean;
}

/** This week from Monday on, by the server's clock. */
export function WeekTable({ timers, zoneOf, now, serverZone, clock12 }: WeekTableProps) {
  // Rounded down to the hour, so the memo below holds while `now` moves within one hour.
  const hour = Math.floor(now / HOUR) * HOUR;
  const rows = useMemo(
    () =>
      timers
        .filter(timer => timer.kind !== "season" && timer.global !== false)
        .map(timer => weekRow(timer, zoneOf(timer), hour, serverZone, clock12)),
    [timers, zoneOf, hour, serverZone, clock12],
  );
  // Turns a weekday that counts from Sunday into a column index: Tuesday, 2, gives 8 % 7 = 1, and
  // Sunday, 0, gives 6.
  const today = (wallOf(now, serverZone).weekday + 6) % 7;
  if (rows.length === 0) {
    return <p className="tm-empty">Nothing on the clock under this filter.</p>;
  }
  return (
    <table className="tm-week">
      <caption className="sr-only">This week in {zoneWords(serverZone)}</caption>
      <thead>
        <tr>
          <th scope="col">
            <span className="sr-only">Timer</span>
          </th>
          {DAYS.map((day, index) => (
            <th key={day} scope="col" data-today={index === today || undefined}>
              {day}
              {index === today && <small>Today</small>}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ timer, week }) => (
          <tr key={timer.id}>
            <th scope="row" className="cut" title={timer.name}>
              {timer.name}
            </th>
            {typeof week === "string" ? (
              <td colSpan={7}>{week}</td>
            ) : (
              week.map((day, index) => (
                <DayCell key={DAYS[index]} day={day} isToday={index === today} />
              ))
            )}
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/**
 * A day of ten windows shows eight times and then "+2", a line apiece. An empty title becomes
 * undefined, so the cell gets no attribute.
 */
function DayCell({ day, isToday }: { readonly day: WeekDay; readonly isToday: boolean }) {
  const { times, more, title } = day;
  return (
    <td title={title || undefined} data-today={isToday || undefined}>
      {times.length === 0 && (
        <span role="img" aria-label="None">
          ·
        </span>
      )}
      {times.join("\n")}
      {more > 0 && `\n+${more}`}
    </td>
  );
}
