interface QuestionProps {
  readonly words: string;
  /** What the button says that does it. */
  readonly confirm: string;
  readonly onConfirm: () => void;
  readonly onKeep: () => void;
}

/** Stands in the place of the tools that lead to it. What has the focus then keeps everything. */
export function Question({ words, confirm, onConfirm, onKeep }: QuestionProps) {
  return (
    <div className="cl-question">
      <span>{words}</span>
      <button type="button" className="btn btn-s btn-danger" onClick={onConfirm}>
        {confirm}
      </button>
      {/* biome-ignore lint/a11y/noAutofocus: the tool that had the focus is gone. */}
      <button type="button" className="btn btn-s" autoFocus onClick={onKeep}>
        Keep
      </button>
    </div>
  );
}
