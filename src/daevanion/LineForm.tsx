import "./LineForm.css";
import { type FormEvent, type KeyboardEvent, type ReactNode, useRef, useState } from "react";
import { LONGEST_PASTE } from "../../shared/share-code";
import { useClosing } from "../controls/use-closing";

interface LineFormProps {
  /** Read out as the field's name. */
  readonly label: string;
  readonly start?: string;
  readonly placeholder?: string;
  readonly maxLength?: number;
  /** What the button that sends the text says. */
  readonly submit: string;
  /** Takes the text; answers what is wrong with it, if anything. */
  readonly onSubmit: (text: string) => string | null;
  readonly onClose: () => void;
  /** What Enter does in an empty field. */
  readonly onBlankEnter?: () => void;
  /** Further ways to send the text. */
  readonly children?: (text: string) => ReactNode;
}

/** One line of text to send. What is wrong with it stands below until it changes. */
export function LineForm(props: LineFormProps) {
  const { start = "", submit, onSubmit, onClose, onBlankEnter, children, label, ...field } = props;
  const [text, setText] = useState(start);
  const [problem, setProblem] = useState<string | null>(null);
  const input = useRef<HTMLInputElement>(null);

  function send(event: FormEvent) {
    event.preventDefault();
    const found = onSubmit(text);
    if (found === null) return onClose();
    setProblem(found);
    input.current?.focus();
  }

  function onKeyDown({ key, target }: KeyboardEvent) {
    if (key === "Enter" && target instanceof HTMLInputElement && !text.trim()) onBlankEnter?.();
  }

  return (
    <form className="line-form" onSubmit={send} onKeyDown={onKeyDown}>
      <input
        ref={input}
        type="text"
        aria-label={label}
        aria-invalid={problem !== null}
        spellCheck={false}
        autoComplete="off"
        // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
        autoFocus
        onFocus={event => event.target.select()}
        maxLength={LONGEST_PASTE}
        value={text}
        onChange={event => {
          setText(event.target.value);
          setProblem(null);
        }}
        {...field}
      />
      <button type="submit" className="btn btn-s" disabled={!text.trim()}>
        {submit}
      </button>
      {children?.(text)}
      <button type="button" className="btn btn-s btn-quiet" onClick={useClosing(onClose)}>
        Cancel
      </button>
      {problem !== null && <p role="alert">{problem}</p>}
    </form>
  );
}
