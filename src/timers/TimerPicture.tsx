import "./TimerPicture.css";
import type { TimerKind } from "../../shared/timers/types";
import { TimerIcon } from "../controls/Icon";
import { usePicture } from "../use-picture";
import { isDarkPicture, timerGlyph, timerPictureUrl } from "./timer-pictures";

interface TimerPictureProps {
  readonly id: string;
  readonly kind: TimerKind;
}

/** A timer's face: its picture, else a glyph in the colour of its kind. The place sets the size. */
export function TimerPicture({ id, kind }: TimerPictureProps) {
  const picture = usePicture(timerPictureUrl(id));
  if (picture === null) {
    return (
      <span className="tm-face">
        <TimerIcon name={timerGlyph(id, kind)} />
      </span>
    );
  }
  return (
    <img
      {...picture}
      className="tm-face"
      data-dark={isDarkPicture(id) || undefined}
      alt=""
      draggable={false}
    />
  );
}
