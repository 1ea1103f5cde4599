import "./ItemDrawer.css";

interface EnhanceStepperProps {
  readonly level: number;
  /** At least 1. */
  readonly max: number;
  readonly onChange: (level: number) => void;
}

export function EnhanceStepper({ level, max, onChange }: EnhanceStepperProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="db-enhance" role="group" aria-label="Enhancement">
      <div>
        <span>Enhancement</span>
        <button
          type="button"
          className="btn btn-s"
          aria-label="One level lower"
          disabled={level === 0}
          onClick={() => onChange(level - 1)}
        >
          −
        </button>
        <output aria-live="polite">+{level}</output>
        <button
          type="button"
          className="btn btn-s"
          aria-label="One level higher"
          disabled={level === max}
          onClick={() => onChange(level + 1)}
        >
          +
        </button>
        <span>of +{max}</span>
      </div>
      <div className="db-enhance-track">
        {Array.from({ length: max + 1 }, (_, step) => `+${step}`).map((name, step) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            title={name}
            aria-current={step === level || undefined}
            data-lit={step <= level || undefined}
            onClick={() => onChange(step)}
          />
        ))}
      </div>
    </div>
  );
}
