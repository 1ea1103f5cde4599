import "./SpecsPicker.css";
import { specWords } from "../../../../shared/builds/skill-words";
import { counted } from "../../../../shared/words/numbers";
import { oneStop } from "../../../controls/one-stop";

interface SpecsPickerProps {
  readonly value: number;
  readonly onChange: (value: number) => void;
  /** The skill's. */
  readonly name: string;
}

/** How many specialisations are picked. The highest lit one puts itself out. */
export function SpecsPicker({ value, onChange, name }: SpecsPickerProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <span className="be-specs" role="group" aria-label={`${name}: specialisations`} ref={oneStop}>
      {[1, 2, 3].map(count => {
        const next = count === value ? count - 1 : count;
        return (
          <button
            key={count}
            type="button"
            aria-label={counted(count, "specialisation")}
            aria-pressed={count <= value}
            title={specWords(next)}
            onClick={() => onChange(next)}
          />
        );
      })}
    </span>
  );
}
