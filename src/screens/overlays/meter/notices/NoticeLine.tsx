import { IconButton } from "../../../../controls/IconButton";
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
          {notice.action && (
            <button type="button" className="btn btn-s" onClick={notice.action.run}>
              {notice.action.label}
            </button>
          )}
          <IconButton icon="close" label="Dismiss" onClick={onDismiss} />
        </div>
      )}
    </div>
  );
}
