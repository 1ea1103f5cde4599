import { useEffect, useEffectEvent, useState } from "react";
import type { PinItem } from "../../../../shared/map/items";
import { PIN_LABEL_MAX, pinLabel } from "../../../../shared/map/pins";

interface PinWordsProps {
  readonly pin: PinItem;
  readonly isFound: boolean;
  readonly onRename: (pin: PinItem, words: string) => void;
}

/** How long the player may pause without his words being kept. */
const PAUSE_MS = 400;

/** The pin's words; they are kept by themselves. */
export function PinWords({ pin, isFound, onRename }: PinWordsProps) {
  const [typed, setTyped] = useState(pin.name);
  const words = pinLabel(typed) ?? "";
  const isKept = words === pin.name;
  function keep() {
    if (!isKept) onRename(pin, words);
  }

  const keepLatest = useEffectEvent(keep);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each letter begins a new pause.
  useEffect(() => {
    const pause = setTimeout(() => keepLatest(), PAUSE_MS);
    return () => clearTimeout(pause);
  }, [typed]);
  // The card may close within the pause.
  useEffect(() => () => keepLatest(), []);

  return (
    <label className="mc-words">
      Words
      <input
        type="text"
        maxLength={PIN_LABEL_MAX}
        placeholder="A few words for this pin"
        // biome-ignore lint/a11y/noAutofocus: a pin without words has just been made.
        autoFocus={pin.name === "" && !isFound}
        value={typed}
        onChange={event => setTyped(event.target.value)}
        onBlur={keep}
      />
    </label>
  );
}
