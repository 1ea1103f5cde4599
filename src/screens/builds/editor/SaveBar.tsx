import { useState } from "react";
import { KeepButton } from "../../../controls/Question";
import { SteadyButton } from "../../../controls/SteadyButton";
import { FULL_WORDS } from "../full-words";

interface SaveBarProps {
  readonly isNew: boolean;
  /** Asked at the press: the last change may not have been drawn yet. */
  readonly isUnsaved: () => boolean;
  /** The user holds as many builds as are kept. */
  readonly isFull: boolean;
  readonly error: string | null;
  /** Null where there is no step to go back, or on again. */
  readonly onUndo: (() => void) | null;
  readonly onRedo: (() => void) | null;
  readonly onSave: () => void;
  readonly onLeave: () => void;
}

/** Always in reach: the only way out that gives changes up, so it asks. */
export function SaveBar(props: SaveBarProps) {
  const { isNew, isUnsaved, isFull, error, onUndo, onRedo, onSave, onLeave } = props;
  const [isAsking, setAsking] = useState(false);
  const problem = isFull ? FULL_WORDS : error;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="be-save" role="group" aria-label="Save or leave">
      <span className="be-steps">
        <SteadyButton
          className="btn"
          title="Takes your last change back, one with each press (Ctrl+Z)"
          isOff={!onUndo}
          onClick={() => onUndo?.()}
        >
          Undo
        </SteadyButton>
        <SteadyButton
          className="btn"
          title="Makes the change again that you took back last (Ctrl+Y)"
          isOff={!onRedo}
          onClick={() => onRedo?.()}
        >
          Redo
        </SteadyButton>
      </span>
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
