import { useState } from "react";
import { MAX_CRAFTS } from "../../../../shared/database/recipes/craft-plan";
import { SteadyButton } from "../../../controls/SteadyButton";

interface CraftsFieldProps {
  readonly crafts: number;
  readonly onChange: (crafts: number) => void;
}

export function CraftsField({ crafts, onChange }: CraftsFieldProps) {
  /** What is typed, until the field is left. */
  const [typed, setTyped] = useState<string | null>(null);

  function step(by: number) {
    const next = Math.min(Math.max(crafts + by, 1), MAX_CRAFTS);
    setTyped(null);
    onChange(next);
  }
  function type(text: string) {
    setTyped(text);
    const digits = text.replace(/[\s,]/g, "");
    const number = /^\d+$/.test(digits) ? Number(digits) : 0;
    if (number >= 1) onChange(Math.min(number, MAX_CRAFTS));
  }
  return (
    <>
      <SteadyButton
        className="btn btn-s"
        aria-label="One craft fewer"
        isOff={crafts === 1}
        onClick={() => step(-1)}
      >
        −
      </SteadyButton>
      <input
        type="text"
        inputMode="numeric"
        aria-label="Crafts"
        spellCheck={false}
        value={typed ?? crafts}
        onChange={event => type(event.target.value)}
        onBlur={() => setTyped(null)}
        onKeyDown={event => {
          const by = { ArrowUp: 1, ArrowDown: -1 }[event.key];
          if (!by) return;
          event.preventDefault();
          step(by);
        }}
      />
      <SteadyButton
        className="btn btn-s"
        aria-label="One craft more"
        isOff={crafts === MAX_CRAFTS}
        onClick={() => step(1)}
      >
        +
      </SteadyButton>
    </>
  );
}
