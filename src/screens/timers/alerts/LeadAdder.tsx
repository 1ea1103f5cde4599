import { type KeyboardEvent, useId, useState } from "react";
import { MAX_LEAD, MAX_LEADS } from "../../../../shared/timers/settings";
import { digitsOf } from "../../../controls/digits";

interface LeadAdderProps {
  readonly disabled: boolean;
  readonly onAdd: (minutes: number) => void;
}

/** A "+" that turns into a field for a lead of the player's own. */
export function LeadAdder({ disabled, onAdd }: LeadAdderProps) {
  const [text, setText] = useState<string | null>(null);
  /** What was typed and is no lead. */
  const [refused, setRefused] = useState<string | null>(null);
  const refusal = useId();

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
    const isLead = minutes >= 1 && minutes <= MAX_LEAD;
    if (text !== "" && !isLead) return setRefused(text);
    if (isLead) onAdd(minutes);
    setText(null);
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === "Enter") commit();
    if (event.key !== "Escape") return;
    // Or the settings around it would close too.
    event.preventDefault();
    setText(null);
  };
  const isRefused = text === refused;
  return (
    <>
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
        aria-invalid={isRefused}
        aria-describedby={refusal}
      />
      <span id={refusal} role="alert" className="tm-refusal">
        {isRefused && `1 to ${MAX_LEAD} minutes`}
      </span>
    </>
  );
}
