import "./CopyCodeButton.css";
import { useState } from "react";
import { copyText } from "../clipboard";
import { usePassing } from "../moments/use-passing";

interface CopyCodeButtonProps {
  /** Made when it is asked for. */
  readonly code: () => string;
  readonly label: string;
  readonly title?: string;
  readonly className?: string;
  /** What to tell about a code that was copied, as that it is too long. */
  readonly warning?: (code: string) => string | null;
}

const COPIED_MS = 2000;

/** Copies a code. When the clipboard refuses it, the code stands beside the button to be copied by hand. */
export function CopyCodeButton({
  code,
  label,
  title,
  className = "btn btn-s",
  warning,
}: CopyCodeButtonProps) {
  const copied = usePassing<true>();
  const [refused, setRefused] = useState<string | null>(null);
  const [warningWords, setWarningWords] = useState<string | null>(null);

  async function copy() {
    const made = code();
    copied.clear();
    setWarningWords(warning?.(made) ?? null);
    const isCopied = await copyText(made);
    setRefused(isCopied ? null : made);
    if (isCopied) copied.show(true, COPIED_MS);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: it only keeps clicks from the card around it.
    <span className="copy-code" onClick={event => event.stopPropagation()}>
      <button type="button" className={className} title={title} onClick={copy}>
        {copied.value ? "Copied" : label}
      </button>
      {refused !== null && (
        <input
          key={refused}
          type="text"
          aria-label="The code: copy it from here"
          readOnly
          value={refused}
          // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
          autoFocus
          onFocus={event => event.target.select()}
        />
      )}
      {warningWords && <span role="status">{warningWords}</span>}
    </span>
  );
}
