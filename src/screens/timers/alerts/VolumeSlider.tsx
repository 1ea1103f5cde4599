/*
 * Holds the position while the slider moves and reports it at the end, if it differs from the
 * given value.
 */
import { useState } from "react";
import { Slider } from "../../../controls/Slider";

interface VolumeSliderProps {
  readonly value: number;
  /** Called when the player lets go of a new value. */
  readonly onDone: (value: number) => void;
}

export function VolumeSlider({ value, onDone }: VolumeSliderProps) {
  const [moved, setMoved] = useState<number | null>(null);
  // The given value has caught up, so the held one is dropped and later changes from outside show
  // again.
  if (moved === value) setMoved(null);
  const shown = moved ?? value;
  return (
    <Slider
      label="Volume"
      value={shown}
      min={0}
      max={100}
      words={`${shown}%`}
      onChange={setMoved}
      onDone={() => shown !== value && onDone(shown)}
    />
  );
}
