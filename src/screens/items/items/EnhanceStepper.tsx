import { useLayoutEffect, useRef } from "react";
import { SteadyButton } from "../../../controls/SteadyButton";
import "./ItemDrawer.css";

interface EnhanceStepperProps {
  readonly level: number;
  /** At least 1. */
  readonly max: number;
  readonly onChange: (level: number) => void;
}

/** The arrow keys are the drawer's: they change the level from wherever the focus is. */
export function EnhanceStepper({ level, max, onChange }: EnhanceStepperProps) {
  const track = useRef<HTMLDivElement>(null);
  // One step alone is a stop of the Tab key, and the focus goes along with it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the level is what moves it.
  useLayoutEffect(() => {
    if (!track.current?.contains(document.activeElement)) return;
    track.current.querySelector<HTMLElement>("[aria-current]")?.focus();
  }, [level]);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div className="db-enhance" role="group" aria-label="Enhancement">
      <div>
        <span>Enhancement</span>
        <SteadyButton
          className="btn btn-s"
          aria-label="One level lower"
          isOff={level === 0}
          onClick={() => onChange(level - 1)}
        >
          −
        </SteadyButton>
        <output aria-live="polite">+{level}</output>
        <SteadyButton
          className="btn btn-s"
          aria-label="One level higher"
          isOff={level === max}
          onClick={() => onChange(level + 1)}
        >
          +
        </SteadyButton>
        <span>of +{max}</span>
      </div>
      <div ref={track} className="db-enhance-track">
        {Array.from({ length: max + 1 }, (_, step) => `+${step}`).map((name, step) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            title={name}
            aria-current={step === level || undefined}
            tabIndex={step === level ? 0 : -1}
            data-lit={step <= level || undefined}
            onClick={() => onChange(step)}
          />
        ))}
      </div>
    </div>
  );
}
