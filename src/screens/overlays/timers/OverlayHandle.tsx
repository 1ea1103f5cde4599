import "./OverlayHandle.css";
import { useState } from "react";
import { countdownWords } from "../../../../shared/words/spans";
import { TimerIcon } from "../../../controls/Icon";
import { useOverlayDrag } from "../window/use-overlay-drag";
import { useReportSize } from "../window/use-report-size";
import type { TimersOverlayRow } from "./overlay-rows";
import { liveAndSoon, rowStage } from "./row-words";

interface OverlayHandleProps {
  readonly rows: readonly TimersOverlayRow[];
  readonly now: number;
  readonly onOpen: () => void;
}

/** The folded list. Its dot tells of what runs, its colour of what starts soon. */
export function OverlayHandle({ rows, now, onOpen }: OverlayHandleProps) {
  const [handle, setHandle] = useState<HTMLElement | null>(null);
  useOverlayDrag(handle, "y");
  useReportSize(handle);
  const { live, ending, soon } = liveAndSoon(rows, now);
  const stage = ending ? rowStage(ending, now) : undefined;

  const news: string[] = [];
  if (live > 0) news.push(`${live} live`);
  if (ending?.target && stage !== "live") {
    news.push(`${ending.name} ends in ${countdownWords(ending.target - now)}`);
  }
  if (soon) news.push(`${soon.name} starts soon`);
  const label = ["Open Timers & Alerts", news.join(", ")].filter(Boolean).join(": ");
  return (
    <button
      ref={setHandle}
      type="button"
      className="ov-handle"
      title="Timers & Alerts"
      aria-label={label}
      data-stage={stage}
      data-soon={soon ? true : undefined}
      onClick={onOpen}
    >
      {stage && <span className="ov-handle-dot" />}
      <TimerIcon name="chevron" />
    </button>
  );
}
