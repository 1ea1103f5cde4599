import { useState } from "react";
import { KeepButton } from "../../../controls/Question";
import { FULL_WORDS } from "../full-words";

interface SaveBarProps {
  readonly isNew: boolean;
  /** Asked at the press: the last change may not have been drawn yet. */
  readonly isUnsaved: () => boolean;
  /** The user holds as many builds as are kept. */
  readonly isFull: boolean;
  readonly error: string | null;
  readonly onSave: () => void;
  readonly onLeave: () => void;
}

/** Always in reach: the only way out that gives changes up, so it asks. */
export function SaveBar({ isNew, isUnsaved, isFull, error, onSave, onLeave }: SaveBarProps) {
  const [isAsking, setAsking] = useState(false);
  const problem = isFull ? FULL_WORDS : error;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="be-save" role="group" aria-label="Save or leave">
      {problem && <p role="alert">{problem}</p>}
      {isAsking && <p role="status">Leave without saving?</p>}
      <button
        type="button"
        className="btn"
        data-asking={isAsking || undefined}
        onClick={() => (isUnsaved() && !isAsking ? setAsking(true) : onLeave())}
      >
        {isAsking ? "Leave" : "Cancel"}
      </button>
      {isAsking && <KeepButton onKeep={() => setAsking(false)}>Stay</KeepButton>}
      <button type="button" className="btn btn-gold" disabled={isFull} onClick={onSave}>
        {isNew ? "Save the build" : "Save changes"}
      </button>
    </div>
  );
}
