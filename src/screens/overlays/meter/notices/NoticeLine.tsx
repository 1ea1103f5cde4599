import { firstPress } from "../../../../controls/first-press";
import { IconButton } from "../../../../controls/IconButton";
import { PressAgain } from "../../../../meter/PressAgain";
import { usePressAgain } from "../../../../meter/use-press-again";
import { PlateIcon } from "../PlateIcon";
import type { Notice } from "./use-notices";
import "./NoticeLine.css";

interface NoticeLineProps {
  readonly notice: Notice | null;
  /** It lies over the footer instead of moving the rows. */
  readonly isOver: boolean;
  readonly onDismiss: () => void;
}

export function NoticeLine({ notice, isOver, onDismiss }: NoticeLineProps) {
  return (
    // Always there, so that screen readers hear what comes into it.
    <div role="status">
      {notice && (
        <div
          key={notice.key}
          className="ov-notice"
          data-tone={notice.tone}
          data-over={isOver || undefined}
        >
          <PlateIcon name={notice.tone} />
          <span>{notice.words}</span>
          {notice.action && <NoticeButton {...notice.action} />}
          <IconButton icon="close" label="Dismiss" onClick={onDismiss} />
        </div>
      )}
    </div>
  );
}

/** Asks first: in the middle of a fight a stray press would close the program. */
function NoticeButton({ label, run, to }: NonNullable<Notice["action"]>) {
  const action = usePressAgain(run);
  return (
    <PressAgain pressed={action} to={to}>
      <button type="button" className="btn btn-s" onClick={firstPress(action.press)}>
        {label}
      </button>
    </PressAgain>
  );
}
