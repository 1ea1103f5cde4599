import "./Form.css";
import { type InputHTMLAttributes, useEffect, useId, useRef } from "react";
import { digitsOf } from "./digits";
import { showWhole } from "./show-whole";
import { useClosing } from "./use-closing";

interface TextFieldProps extends Omit<InputHTMLAttributes<HTMLInputElement>, "onChange"> {
  readonly label: string;
  readonly hint?: string;
  readonly onChange: (text: string) => void;
}

/** A labelled field of a form, which finds it by the label unless it has another `name`. */
export function TextField({ label, hint, onChange, ...rest }: TextFieldProps) {
  return (
    <label className="field">
      <span>{label}</span>
      <input
        type="text"
        name={label}
        autoComplete="off"
        {...rest}
        onChange={event => onChange(event.target.value)}
      />
      {hint && <small>{hint}</small>}
    </label>
  );
}

/** Takes nothing but digits. */
export function DigitsField({ onChange, ...rest }: TextFieldProps) {
  return (
    <TextField
      className="field-digits"
      inputMode="numeric"
      {...rest}
      onChange={text => onChange(digitsOf(text))}
    />
  );
}

/** Why a form can't be sent. */
export interface FormProblem {
  readonly error: string;
  /** The name of the field that is wrong, if one is. */
  readonly field?: string;
}

interface FormEndProps {
  /** What the button says that sends the form. */
  readonly submit: string;
  /** The last try is still on its way. */
  readonly isBusy?: boolean;
  readonly problem: FormProblem | null;
  /** It holds what was typed before it was opened. */
  readonly isLeft?: boolean;
  /** Closes the form. */
  readonly onCancel: () => void;
  /** Called before "Cancel" closes it. Escape alone keeps what was typed. */
  readonly onGiveUp?: () => void;
}

/** The end of a form: its buttons, and what is wrong with it. Escape closes it, too. */
export function FormEnd(props: FormEndProps) {
  const { submit, isBusy = false, problem, isLeft = false, onCancel, onGiveUp } = props;
  return (
    <div className="form-end">
      <button type="submit" className="btn btn-gold" aria-disabled={isBusy}>
        {submit}
      </button>
      <CancelButton onGiveUp={onGiveUp} onClose={onCancel} />
      {problem ? (
        <Problem problem={problem} />
      ) : (
        isLeft && <p className="form-left">As you left it, not saved yet</p>
      )}
    </div>
  );
}

interface CancelButtonProps {
  readonly className?: string;
  /** Called before the form closes. Escape closes it, too, and keeps what was typed. */
  readonly onGiveUp?: () => void;
  readonly onClose: () => void;
}

/** For a form that has another end. */
export function CancelButton({ className = "btn", onGiveUp, onClose }: CancelButtonProps) {
  useClosing(onClose);
  return (
    <button
      type="button"
      className={className}
      onClick={() => {
        onGiveUp?.();
        onClose();
      }}
    >
      Cancel
    </button>
  );
}

/** Says what is wrong, marks the field and leads there. */
function Problem({ problem }: { readonly problem: FormProblem }) {
  const id = useId();
  const line = useRef<HTMLParagraphElement>(null);
  useEffect(() => {
    const form = line.current?.closest("form");
    // Not who has turned to something else, and only comes back to the form.
    const isAtWork = form?.contains(document.activeElement);
    if (isAtWork) showWhole(line.current);
    const field = problem.field && form?.elements.namedItem(problem.field);
    if (!(field instanceof HTMLElement)) return;
    const marks = { "aria-invalid": "true", "aria-describedby": id };
    for (const [name, value] of Object.entries(marks)) field.setAttribute(name, value);
    if (isAtWork) field.focus();
    return () => {
      for (const name of Object.keys(marks)) field.removeAttribute(name);
    };
  }, [problem, id]);
  return (
    <p ref={line} id={id} role="alert">
      {problem.error}
    </p>
  );
}
