import { IconButton } from "../../../../controls/IconButton";
import { RestartButton } from "../../../../meter/RestartButton";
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
          {notice.isUpdate && <RestartButton isOverGame />}
          <IconButton icon="close" label="Dismiss" onClick={onDismiss} />
        </div>
      )}
    </div>
  );
}
