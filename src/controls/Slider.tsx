interface SliderProps {
  readonly label: string;
  readonly value: number;
  readonly min: number;
  readonly max: number;
  /** The value in words, as "92%". */
  readonly words: string;
  readonly onChange: (value: number) => void;
  /** Called when the player lets go of it. */
  readonly onDone?: () => void;
}

export function Slider({ label, value, min, max, words, onChange, onDone }: SliderProps) {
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
      />
      {/* The field says it already. */}
      <span aria-hidden="true">{words}</span>
    </div>
  );
}
