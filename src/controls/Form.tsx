import "./Form.css";
import type { InputHTMLAttributes } from "react";
import { digitsOf } from "./digits";
import { showWhole } from "./show-whole";

interface TextFieldProps extends Omit<InputHTMLAttributes<HTMLInputElement>, "onChange"> {
  readonly label: string;
  readonly hint?: string;
  readonly onChange: (text: string) => void;
}

/** A labelled field of a form. */
export function TextField({ label, hint, onChange, ...rest }: TextFieldProps) {
  return (
    <label className="field">
      <span>{label}</span>
      <input
        type="text"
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

interface FormEndProps {
  /** What the button says that sends the form. */
  readonly submit: string;
  /** The last try is still on its way. */
  readonly isBusy?: boolean;
  readonly error: string | null;
  readonly onCancel: () => void;
}

/** The end of a form: its buttons, and what is wrong with it. */
export function FormEnd({ submit, isBusy = false, error, onCancel }: FormEndProps) {
  return (
    <div className="form-end">
      <button type="submit" className="btn btn-gold" aria-disabled={isBusy}>
        {submit}
      </button>
      <button type="button" className="btn" onClick={onCancel}>
        Cancel
      </button>
      {error !== null && (
        <p ref={showWhole} role="alert">
          {error}
        </p>
      )}
    </div>
  );
}
