import { useEffect, useRef, useState } from "react";
import { OVERLAY_OPACITY } from "../../../../shared/overlays/meter-overlay";
import { Slider } from "../../../controls/Slider";

const SEND_MS = 60;

interface OpacitySliderProps {
  /** From 0 to 1, as are the limits. */
  readonly value: number;
  readonly onChange: (value: number) => void;
  readonly label?: string;
  readonly min?: number;
  readonly max?: number;
}

/** Sets how much of the game shows through an overlay's window, live but not with every pixel of the pointer. */
export function OpacitySlider({
  value,
  onChange,
  label = "Opacity",
  min = OVERLAY_OPACITY.min,
  max = OVERLAY_OPACITY.max,
}: OpacitySliderProps) {
  const given = Math.round(value * 100);
  /** In percent: where the player moved it, until the overlay has followed. */
  const [moved, setMoved] = useState<number | null>(null);
  const unsent = useRef<number | null>(null);
  const sentAt = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    if (given === moved && unsent.current === null) setMoved(null);
  }, [given, moved]);

  function send() {
    clearTimeout(timer.current);
    timer.current = undefined;
    if (unsent.current === null) return;
    sentAt.current = performance.now();
    onChange(unsent.current / 100);
    unsent.current = null;
  }

  function move(percent: number) {
    setMoved(percent);
    unsent.current = percent;
    const wait = sentAt.current + SEND_MS - performance.now();
    if (wait <= 0) send();
    else timer.current ??= setTimeout(send, wait);
  }

  const shown = moved ?? given;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: with the focus goes a value that the overlay did not take.
    <div onBlur={() => setMoved(null)}>
      <Slider
        label={label}
        value={shown}
        min={Math.round(min * 100)}
        max={Math.round(max * 100)}
        words={`${shown}%`}
        onChange={move}
        onDone={send}
      />
    </div>
  );
}
