import { useEffect } from "react";
import type { PinItem } from "../../../../shared/map/items";
import { PIN_LABEL_MAX } from "../../../../shared/map/pins";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { endPinWords, keepPinWords, PIN_WORDS } from "../own-pins";

interface PinWordsProps {
  readonly pin: PinItem;
  readonly isFound: boolean;
}

/** How long the player may pause without his words being kept. */
const PAUSE_MS = 400;

/** The pin's words; they are kept by themselves. */
export function PinWords({ pin, isFound }: PinWordsProps) {
  const [typed, type] = useKeptChoice(PIN_WORDS);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each letter begins a new pause.
  useEffect(() => {
    const pause = setTimeout(keepPinWords, PAUSE_MS);
    return () => clearTimeout(pause);
  }, [typed]);
  // The card may close within the pause.
  useEffect(() => endPinWords, []);

  return (
    <label className="mc-words">
      Words
      <input
        type="text"
        maxLength={PIN_LABEL_MAX}
        placeholder="A few words for this pin"
        // biome-ignore lint/a11y/noAutofocus: a pin without words has just been made.
        autoFocus={pin.name === "" && !isFound}
        value={typed?.id === pin.id ? typed.words : pin.name}
        onChange={event => type({ id: pin.id, words: event.target.value })}
        onBlur={endPinWords}
      />
    </label>
  );
}
