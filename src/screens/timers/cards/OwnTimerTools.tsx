/*
 * Gives an own timer its buttons to edit, share and delete it. Delete first swaps the buttons for
 * a question, whose confirmation calls onDelete. Share copies the timer's code and says so for two
 * seconds; where the copying fails, the code appears below to be copied by hand.
 */
import { useState } from "react";
import { copyText } from "../../../clipboard";
import { Question } from "../../../controls/Question";
import { usePassing } from "../../../moments/use-passing";
import { CodeToCopy } from "../own-timers/CodeToCopy";

const COPIED_NOTE_MS = 2000;

interface OwnTimerToolsProps {
  /** The timer as text for others to paste. */
  readonly code: () => string;
  readonly onEdit: () => void;
  readonly onDelete: () => void;
}

export function OwnTimerTools({ code, onEdit, onDelete }: OwnTimerToolsProps) {
  const [isAsking, setAsking] = useState(false);
  const { value: isCopied, show, clear } = usePassing<true>();
  const [refusedCode, setRefusedCode] = useState<string | null>(null);

  const share = async () => {
    // Made once per press, so that the text offered by hand is the one that couldn't be copied.
    const text = code();
    const isWritten = await copyText(text);
    // A failure also clears the note of an earlier success, which could otherwise still say
    // "Copied".
    if (isWritten) show(true, COPIED_NOTE_MS);
    else clear();
    // A later success takes the text for copying by hand away again.
    setRefusedCode(isWritten ? null : text);
  };

  return (
    <>
      {isAsking ? (
        <Question
          words="Delete this timer?"
          confirm="Delete"
          onConfirm={onDelete}
          onKeep={() => setAsking(false)}
        />
      ) : (
        <div className="tm-own-tools">
          <button type="button" className="btn btn-s" onClick={onEdit}>
            Edit
          </button>
          <button
            type="button"
            className="btn btn-s"
            title="Copies a code of this timer for others to paste"
            onClick={share}
          >
            {isCopied ? "Copied" : "Share"}
          </button>
          <button type="button" className="btn btn-s" onClick={() => setAsking(true)}>
            Delete
          </button>
        </div>
      )}
      <span className="sr-only" role="status">
        {isCopied && "Copied the timer's code"}
      </span>
      {refusedCode !== null && <CodeToCopy key={refusedCode} code={refusedCode} />}
    </>
  );
}
