import { compareText } from "../../../../shared/database/list/compare-text";
import type { WorldObjectZone } from "../../../../shared/database/places/world-objects";
import { numberText } from "../../../../shared/words/numbers";
import { oneStop } from "../../../controls/one-stop";

interface TraceAreasProps {
  readonly zone: WorldObjectZone;
  readonly chosen: string | null;
  readonly onChoose: (area: string) => void;
}

/** How many traces each area of a zone holds, the fullest first: a press lists them. */
export function TraceAreas({ zone: { name, traces }, chosen, onChoose }: TraceAreasProps) {
  const areas = Object.entries(traces).sort(
    ([one, count], [other, otherCount]) => otherCount - count || compareText(one, other),
  );
  if (areas.length === 0) return null;
  const title = `${name}: Empyrean traces by area`;
  return (
    <section ref={oneStop} className="db-areas" aria-label={title}>
      <h3>{title}</h3>
      {areas.map(([area, count]) => (
        <button
          key={area}
          type="button"
          aria-pressed={area === chosen}
          onClick={() => onChoose(area)}
        >
          <span className="cut">{area}</span>
          <b>{numberText(count)}</b>
        </button>
      ))}
    </section>
  );
}
