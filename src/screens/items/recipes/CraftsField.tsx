import { useRef, useState } from "react";
import { MAX_CRAFTS } from "../../../../shared/database/recipes/craft-plan";

interface CraftsFieldProps {
  readonly crafts: number;
  readonly onChange: (crafts: number) => void;
}

export function CraftsField({ crafts, onChange }: CraftsFieldProps) {
  /** What is typed, until the field is left. */
  const [typed, setTyped] = useState<string | null>(null);
  const field = useRef<HTMLInputElement>(null);

  function step(by: number) {
    const next = Math.min(Math.max(crafts + by, 1), MAX_CRAFTS);
    setTyped(null);
    onChange(next);
    // The pressed button is off from now on, and would lose the focus to nobody.
    if (next === 1 || next === MAX_CRAFTS) field.current?.focus();
  }
  function type(text: string) {
    setTyped(text);
    const digits = text.replace(/[\s,]/g, "");
    const number = /^\d+$/.test(digits) ? Number(digits) : 0;
    if (number >= 1) onChange(Math.min(number, MAX_CRAFTS));
  }
  return (
    <>
      <button
        type="button"
        className="btn btn-s"
        aria-label="One craft fewer"
        disabled={crafts === 1}
        onClick={() => step(-1)}
      >
        −
      </button>
      <input
        ref={field}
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
      <button
        type="button"
        className="btn btn-s"
        aria-label="One craft more"
        disabled={crafts === MAX_CRAFTS}
        onClick={() => step(1)}
      >
        +
      </button>
    </>
  );
}
