interface SliderProps {
  readonly label: string;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  readonly step?: number;
  /** The value in words, as "92%". */
  readonly words: string;
  readonly onChange: (value: number) => void;
  /** Called when the player lets go of it. */
  readonly onDone?: () => void;
  readonly disabled?: boolean;
}

export function Slider({ label, value, min, max, words, onChange, onDone, ...rest }: SliderProps) {
  return (
    <div className="slider">
      <input
        type="range"
        aria-label={label}
        aria-valuetext={words}
        min={min}
        max={max}
        value={value}
        style={{ "--value": `${((value - min) / (max - min)) * 100}%` }}
        onChange={event => onChange(event.target.valueAsNumber)}
        onPointerUp={onDone}
        onKeyUp={onDone}
        onBlur={onDone}
        {...rest}
      />
      <output>{words}</output>
    </div>
  );
}
