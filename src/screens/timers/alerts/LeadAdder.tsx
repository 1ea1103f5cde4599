/*
 * Swaps a button for a number field and back by one flag of its own. The number goes to the caller
 * through onAdd and isn't kept here, so the button is ready for the next one.
 */
import { useState } from "react";
import { MAX_LEAD, MAX_LEADS } from "../../../../shared/timers/settings";
import { NumberInPlace } from "../../../controls/NumberInPlace";

interface LeadAdderProps {
  readonly disabled: boolean;
  readonly onAdd: (minutes: number) => void;
}

/** A "+" that turns into a field for a lead of the player's own. */
export function LeadAdder({ disabled, onAdd }: LeadAdderProps) {
  const [isTyping, setTyping] = useState(false);
  if (isTyping) {
    return (
      <NumberInPlace
        label={`Minutes before, 1 to ${MAX_LEAD}`}
        placeholder="min"
        least={1}
        most={MAX_LEAD}
        refusal={`1 to ${MAX_LEAD} minutes`}
        onDone={minutes => {
          // Null means that no number was given: nothing is added, but the field still closes.
          if (minutes !== null) onAdd(minutes);
          setTyping(false);
        }}
      />
    );
  }
  return (
    <button
      type="button"
      className="chip"
      aria-label="Another lead, in minutes"
      title={disabled ? `At most ${MAX_LEADS}` : "Type another lead, in minutes"}
      disabled={disabled}
      onClick={() => setTyping(true)}
    >
      +
    </button>
  );
}
