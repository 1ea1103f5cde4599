import "./OverlayPanel.css";
import { useState } from "react";
import { TIMERS_OVERLAY_ROOM } from "../../../../shared/overlays/timers-overlay";
import { inMinutes } from "../../../../shared/timers/alerts";
import type { NextAlert } from "../../../../shared/timers/next-alert";
import { TimerIcon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import { useOverlayDrag } from "../window/use-overlay-drag";
import { useReportSize } from "../window/use-report-size";
import { OverlayRow } from "./OverlayRow";
import type { TimersOverlayRow } from "./overlay-rows";
import type { ServerClock } from "./server-clock";

interface OverlayPanelProps {
  readonly rows: readonly TimersOverlayRow[];
  readonly now: number;
  readonly width: number;
  readonly maxHeight: number;
  readonly next: NextAlert | null;
  /** Null until the schedule has been read. */
  readonly clock: ServerClock | null;
  /** Stands in for the rows when there are none. */
  readonly empty: string;
  /** It is on its way out. */
  readonly closing: boolean;
  readonly onClose: () => void;
  readonly onSettings: () => void;
}

export function OverlayPanel({
  rows,
  now,
  width,
  maxHeight,
  next,
  clock,
  empty,
  closing,
  onClose,
  onSettings,
}: OverlayPanelProps) {
  const [room, setRoom] = useState<HTMLElement | null>(null);
  const [header, setHeader] = useState<HTMLElement | null>(null);
  useReportSize(room);
  useOverlayDrag(header, "y");
  const { right, bottom } = TIMERS_OVERLAY_ROOM;
  return (
    <div ref={setRoom} className="ov-timers-room" style={{ padding: `0 ${right}px ${bottom}px 0` }}>
      <section
        className="ov-window ov-timers"
        aria-label="Timers & Alerts"
        style={{ width, maxHeight }}
        data-closing={closing || undefined}
      >
        <header ref={setHeader}>
          <IconButton
            icon={<TimerIcon name="chevron" />}
            label="Close the list"
            title="Close"
            onClick={onClose}
          />
          <h2>Timers</h2>
          <IconButton
            icon={<TimerIcon name="gear" />}
            label="Overlay settings"
            onClick={onSettings}
          />
        </header>
        {rows.length === 0 ? (
          <p>{empty}</p>
        ) : (
          <ul aria-label="Timers">
            {rows.map(row => (
              <OverlayRow key={row.id} row={row} now={now} />
            ))}
          </ul>
        )}
        <footer>
          {next && next.at > now && <NextAlertLine name={next.name} left={next.at - now} />}
          {clock && <ServerTime {...clock} />}
        </footer>
      </section>
    </div>
  );
}

function NextAlertLine({ name, left }: { readonly name: string; readonly left: number }) {
  const when = inMinutes(left);
  return (
    <div title={`Next alert · ${name} · ${when}`}>
      <span>Next alert</span>
      <span>
        <i> · </i>
        <b className="cut">{name}</b> · {when}
      </span>
    </div>
  );
}

function ServerTime({ time, city, isLocal }: ServerClock) {
  return (
    <time title={`Server time · ${city}`}>
      {time}
      {!isLocal && (
        <>
          {" "}
          <em>{city}</em>
        </>
      )}
    </time>
  );
}
