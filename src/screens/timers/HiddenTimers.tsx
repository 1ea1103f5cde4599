import type { Timer } from "../../../shared/timers/types";
import { firstPress } from "../../controls/first-press";
import type { CardKit } from "./card-kit";

interface HiddenTimersProps {
  readonly timers: readonly Timer[];
  readonly kit: CardKit;
}

/** Brings hidden timers back. */
export function HiddenTimers({ timers, kit: { settings, change } }: HiddenTimersProps) {
  const { hidden } = settings;
  const known = hidden.flatMap(id => timers.find(timer => timer.id === id) ?? []);
  if (known.length === 0) return null;
  return (
    <div className="tm-hidden">
      Hidden ({known.length})
      {known.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          className="chip"
          title="Show it again"
          onClick={firstPress(() =>
            change(kept => ({ hidden: kept.hidden.filter(other => other !== id) })),
          )}
        >
          {name}
        </button>
      ))}
      {known.length > 1 && (
        <button
          type="button"
          className="btn btn-quiet btn-s"
          onClick={() => change({ hidden: [] })}
        >
          Show all
        </button>
      )}
    </div>
  );
}
