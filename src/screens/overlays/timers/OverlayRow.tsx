import "./OverlayRow.css";
import { TimerIcon } from "../../../controls/Icon";
import { RunBar } from "../../../timers/RunBar";
import { TimerPicture } from "../../../timers/TimerPicture";
import { timerKind } from "../../../timers/timer-kind";
import type { TimersOverlayRow } from "./overlay-rows";
import { rowCountWords, rowStage } from "./row-words";

interface OverlayRowProps {
  readonly row: TimersOverlayRow;
  readonly now: number;
}

export function OverlayRow({ row, now }: OverlayRowProps) {
  const { id, name, kind, pinned, bell, running, parts, label } = row;
  const count = rowCountWords(row, now);
  return (
    <li className="ov-timer" data-kind={timerKind(row)} data-stage={rowStage(row, now)}>
      <TimerPicture id={id} kind={kind} />
      <span className="ov-timer-line">
        {pinned && <TimerIcon name="starSolid" label="Pinned" />}
        <b className="cut" title={name}>
          {name}
        </b>
        {bell && <TimerIcon name="bell" label="Alerts on" />}
      </span>
      <span className="ov-timer-when">
        {parts.map((part, index) => (
          <span key={part}>{index < parts.length - 1 ? `${part} · ` : part}</span>
        ))}
      </span>
      <span
        className="ov-timer-count"
        role="timer"
        aria-label={label ? `${label} ${count}` : "Nothing scheduled"}
      >
        {count}
      </span>
      {running && <RunBar {...running} now={now} />}
    </li>
  );
}
