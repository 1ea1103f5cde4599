import { type KeyboardEvent, useState } from "react";
import { MAX_LEAD, MAX_LEADS } from "../../../../shared/timers/settings";
import { digitsOf } from "../../../controls/digits";

interface LeadAdderProps {
  readonly disabled: boolean;
  readonly onAdd: (minutes: number) => void;
}

/** A "+" that turns into a field for a lead of the player's own. */
export function LeadAdder({ disabled, onAdd }: LeadAdderProps) {
  const [text, setText] = useState<string | null>(null);

  if (text === null) {
    return (
      <button
        type="button"
        className="chip"
        aria-label="Another lead, in minutes"
        title={disabled ? `At most ${MAX_LEADS}` : "Type another lead, in minutes"}
        disabled={disabled}
        onClick={() => setText("")}
      >
        +
      </button>
    );
  }

  const commit = () => {
    const minutes = Number(text);
    if (minutes >= 1 && minutes <= MAX_LEAD) onAdd(minutes);
    setText(null);
  };
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (key === "Enter") commit();
    if (key === "Escape") setText(null);
  };
  return (
    <input
      type="text"
      className="tm-lead"
      inputMode="numeric"
      autoComplete="off"
      aria-label={`Minutes before, 1 to ${MAX_LEAD}`}
      placeholder="min"
      maxLength={4}
      // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
      autoFocus
      value={text}
      onChange={event => setText(digitsOf(event.target.value))}
      onKeyDown={onKeyDown}
      onBlur={commit}
    />
  );
}
