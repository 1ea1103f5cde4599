import { radioKeys } from "../../../controls/radio-keys";
import type { GameNotes } from "./use-game-notes";

type KindChipsProps = Pick<GameNotes, "filters" | "filter" | "setFilter" | "counts">;

/** One kind of post, or all. Kinds without a post can't be chosen. */
export function KindChips({ filters, filter, setFilter, counts }: KindChipsProps) {
  const countOf = (id: typeof filter) => counts.get(id) ?? 0;
  const isOff = (id: typeof filter) => countOf(id) === 0 && id !== filter && id !== "all";
  const ids = filters.map(({ id }) => id).filter(id => !isOff(id));
  return (
    <div
      className="chips"
      role="radiogroup"
      aria-label="Kind of post"
      onKeyDown={radioKeys(ids, filter, setFilter)}
    >
      {filters.map(({ id, label }) => (
        // biome-ignore lint/a11y/useSemanticElements: a button looks and presses the same everywhere.
        <button
          key={id}
          type="button"
          className="chip"
          role="radio"
          aria-checked={id === filter}
          disabled={isOff(id)}
          tabIndex={id === filter ? undefined : -1}
          onClick={() => setFilter(id)}
        >
          {label} <span>{countOf(id)}</span>
        </button>
      ))}
    </div>
  );
}
