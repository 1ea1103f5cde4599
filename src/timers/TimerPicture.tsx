import "./TimerPicture.css";
import { useState } from "react";
import type { TimerKind } from "../../shared/timers/types";
import { TimerIcon } from "../shell/Icon";
import { isDarkPicture, timerGlyph, timerPictureUrl } from "./timer-pictures";

interface TimerPictureProps {
  readonly id: string;
  readonly kind: TimerKind;
}

/** A timer's face: its picture, else a glyph in the colour of its kind. The place sets the size. */
export function TimerPicture({ id, kind }: TimerPictureProps) {
  const [failed, setFailed] = useState<string | null>(null);
  const address = timerPictureUrl(id);
  if (address === null || address === failed) {
    return (
      <span className="timer-face">
        <TimerIcon name={timerGlyph(id, kind)} />
      </span>
    );
  }
  return (
    <img
      className="timer-face"
      data-dark={isDarkPicture(id) || undefined}
      src={address}
      alt=""
      draggable={false}
      onError={() => setFailed(address)}
    />
  );
}
