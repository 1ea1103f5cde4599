import "./NumberInPlace.css";
import { type KeyboardEvent, useId, useRef, useState } from "react";
import { digitsOf } from "./digits";

interface NumberInPlaceProps {
  readonly label: string;
  readonly placeholder: string;
  /** What it opens with. */
  readonly start?: number | null;
  readonly least: number;
  readonly most: number;
  /** What is said of a number beyond these. */
  readonly refusal: string;
  /** Null: nothing else was typed. */
  readonly onDone: (typed: number | null) => void;
}

/** The field that a pressed button turns into, for one number. It stays until that can be taken. */
export function NumberInPlace(props: NumberInPlaceProps) {
  const { label, placeholder, start = null, least, most, refusal, onDone } = props;
  // It may be another by now.
  const [first] = useState(start);
  const [text, setText] = useState(String(first ?? ""));
  const words = useId();
  const typed = text === "" || Number(text) === first ? null : Number(text);
  const isRefused = typed !== null && (typed < least || typed > most);

  // Leaving the page takes the focus away too, after a key has ended it already.
  const isDone = useRef(false);
  const end = (number: number | null) => {
    if (!isDone.current) onDone(number);
    isDone.current = true;
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== "Enter" && event.key !== "Escape") return;
    // Else the same key would press the button that takes the field's place, or close what is around it.
    event.preventDefault();
    if (event.key === "Escape") end(null);
    else if (!isRefused) end(typed);
  };
  return (
    <>
      <input
        type="text"
        className="number-in-place"
        inputMode="numeric"
        autoComplete="off"
        // biome-ignore lint/a11y/noAutofocus: the player has just asked to type here.
        autoFocus
        maxLength={Math.max(3, String(most).length)}
        placeholder={placeholder}
        aria-label={label}
        aria-invalid={isRefused}
        aria-describedby={words}
        value={text}
        onChange={event => setText(digitsOf(event.target.value))}
        onFocus={event => event.target.select()}
        onKeyDown={onKeyDown}
        onBlur={() => isRefused || end(typed)}
      />
      <span id={words} role="alert" className="number-refused">
        {isRefused && refusal}
      </span>
    </>
  );
}
