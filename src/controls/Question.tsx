import "./Question.css";
import { useClosing } from "./use-closing";

interface QuestionProps {
  readonly words: string;
  /** What the button says that does it. */
  readonly confirm: string;
  readonly onConfirm: () => void;
  readonly onKeep: () => void;
}

/** Stands in the place of the tools that lead to it. What has the focus then keeps everything, as Escape does. */
export function Question({ words, confirm, onConfirm, onKeep }: QuestionProps) {
  return (
    <div className="question">
      <span>{words}</span>
      <button type="button" className="btn btn-s btn-danger" onClick={onConfirm}>
        {confirm}
      </button>
      <KeepButton className="btn btn-s" autoFocus onKeep={onKeep}>
        Keep
      </KeepButton>
    </div>
  );
}

interface KeepButtonProps {
  readonly className?: string;
  readonly autoFocus?: boolean;
  readonly onKeep: () => void;
  /** What it says. */
  readonly children: string;
}

/** Stands beside a button that asks in its own words, and takes that question back. */
export function KeepButton({ className = "btn", onKeep, ...rest }: KeepButtonProps) {
  useClosing(onKeep);
  return <button type="button" className={className} onClick={onKeep} {...rest} />;
}
