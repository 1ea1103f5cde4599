import "./LineForm.css";
import { type FormEvent, type KeyboardEvent, type ReactNode, useRef, useState } from "react";
import { LONGEST_PASTE } from "../../shared/share-code";
import { textDrafts, useDraft } from "../choices/use-draft";
import { CancelButton } from "../controls/Form";
import { shortName } from "./short-name";

/** How a form is opened and closed. */
export interface LineFormPlace {
  /** Names its draft among all. */
  readonly name: string;
  /** It was open already when the player came here. */
  readonly isFound: boolean;
  readonly onClose: () => void;
  readonly onReopen: () => void;
}

interface LineFormProps extends LineFormPlace {
  /** Read out as the field's name. */
  readonly label: string;
  readonly start?: string;
  readonly placeholder?: string;
  readonly maxLength?: number;
  /** What the button that sends the text says. */
  readonly submit: string;
  /** Takes the text; answers what is wrong with it, if anything. */
  readonly onSubmit: (text: string) => string | null;
  /** Called for Enter in an empty field, which closes the form. */
  readonly onBlankEnter?: () => void;
  /** Further ways to send the text; `onSent` closes the form. */
  readonly children?: (text: string, onSent: () => void) => ReactNode;
}

const DRAFTS = textDrafts("line");

/** One line of text to send. What is wrong with it stands below until it changes. */
export function LineForm(props: LineFormProps) {
  const { name, isFound, onClose, onReopen, ...line } = props;
  const { start = "", submit, onSubmit, onBlankEnter, children, label, ...field } = line;
  const form = useDraft(DRAFTS(name), { text: start });
  const { text } = form.draft;
  const [problem, setProblem] = useState<string | null>(null);
  const input = useRef<HTMLInputElement>(null);

  function onSent() {
    form.end();
    onClose();
  }
  function send(event: FormEvent) {
    event.preventDefault();
    const found = onSubmit(text);
    if (found === null) return onSent();
    setProblem(found);
    input.current?.focus();
  }

  function onKeyDown({ key, target }: KeyboardEvent) {
    if (key !== "Enter" || !(target instanceof HTMLInputElement) || text.trim()) return;
    onBlankEnter?.();
    if (onBlankEnter) onSent();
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
        autoFocus={!isFound}
        onFocus={event => event.target.select()}
        maxLength={LONGEST_PASTE}
        value={text}
        onChange={event => {
          form.change({ text: event.target.value });
          setProblem(null);
        }}
        {...field}
      />
      <button type="submit" className="btn btn-s" disabled={!text.trim()}>
        {submit}
      </button>
      {children?.(text, onSent)}
      <CancelButton
        className="btn btn-s btn-quiet"
        onGiveUp={() => form.giveUp(`${label}, "${shortName(text)}": not used`, onReopen)}
        onClose={onClose}
      />
      {problem !== null && <p role="alert">{problem}</p>}
    </form>
  );
}
