/*
 * Draws one bar per point pool, with a number field and a slider over the same value. The set
 * values come in as props; a drag or a half-typed number is only a draft inside its bar. Letting
 * go clamps the draft, drops it and reports the result with its pool through onChange. The parent
 * has to pass the new value back down, or the bar falls back to the old one.
 */
import { type SyntheticEvent, useState } from "react";
import { POOLS, type Pool } from "../../../shared/catalog/board";
import { POOL_WORDS } from "../../../shared/daevanion/fill/words";
import { BAR_MAX } from "../../../shared/daevanion/settings";
import { clamped } from "../../../shared/untrusted";
import { HoverCard } from "../../controls/HoverCard";
import type { PoolNumbers } from "./fill-scope";
import { COST_WORDS, spentWords } from "./planner-words";

/**
 * Typed as a record over Pool, so a pool added to that type doesn't compile until it has its texts
 * here.
 */
const ABOUT: Readonly<Record<Pool, { readonly where: string; readonly about: string }>> = {
  points: {
    where: "boards 1 to 4",
    about: `Boards 1 to 4 share them; 570 open all four at the game data's costs (${COST_WORDS}), to be confirmed in game. Put in what your Daevanion window shows: what you have spent and what you have left. The fill runs when you let go.`,
  },
  ariel: {
    where: "Ariel",
    about:
      "Ariel's nodes are paid with its own crystal, made from the Ariel Fragments of Expedition Hard; 232 open the whole board. Its nodes are PvE and Boss stats: Max DPS spends it on their damage stats; Like top players leaves it as it is, its data read before Ariel came to Global.",
  },
  azphel: {
    where: "Azphel",
    about:
      "Azphel's nodes are paid with its own crystal, bought for Abyss Points; 232 open the whole board. Spent only by goals that value something on Azphel: its PvP stats, HP, MP, or top players' picks. Max DPS never spends it.",
  },
};

interface PointsCardProps {
  readonly bars: PoolNumbers;
  readonly spent: PoolNumbers;
  readonly onChange: (pool: Pool, value: number) => void;
}

/** How many points there are to spend. */
export function PointsCard({ bars, spent, onChange }: PointsCardProps) {
  return (
    <section className="card dv-points" aria-labelledby="dv-points">
      <header>
        <h2 className="heading" id="dv-points">
          Points
        </h2>
        {POOLS.every(pool => bars[pool] === 0) && (
          <p>The game's Daevanion window shows yours: spent and left</p>
        )}
      </header>
      {POOLS.map(pool => (
        <PointsBar
          key={pool}
          pool={pool}
          value={bars[pool]}
          spent={spent[pool]}
          onDone={value => onChange(pool, value)}
        />
      ))}
    </section>
  );
}

interface PointsBarProps {
  readonly pool: Pool;
  readonly value: number;
  readonly spent: number;
  /** Called once the player has let go of a new value. */
  readonly onDone: (value: number) => void;
}

function PointsBar({ pool, value, spent, onDone }: PointsBarProps) {
  /** What the slider was dragged to. */
  const [dragged, setDragged] = useState<number | null>(null);
  // Kept as text, so that an emptied or half-written field stays as the player left it. Null means
  // no typing is under way and the field shows the number.
  const [typed, setTyped] = useState<string | null>(null);
  const label = POOL_WORDS[pool];
  const { where, about } = ABOUT[pool];
  const max = BAR_MAX[pool];
  // A drag moves this at once, typing doesn't: slider, colours and words follow a typed number
  // only when it is finished.
  const shown = dragged ?? value;

  // Both inputs end here. The drafts go even when nothing is reported, so a refused or unchanged
  // entry shows the set value again. Because an unchanged number isn't passed on, the several
  // events that end one drag can all call this.
  function finish(wanted: number | null) {
    const next = clamped(wanted, 0, max);
    setDragged(null);
    setTyped(null);
    if (next !== null && next !== value) onDone(next);
  }
  // Reads the slider itself, not the dragged state, so it also works when no drag was recorded.
  const letGo = ({ currentTarget }: SyntheticEvent<HTMLInputElement>) =>
    finish(currentTarget.valueAsNumber);
  // A blank field counts as no answer, not as zero: "" gives null, while "0" is a non-empty text
  // and gives 0.
  const finishTyping = () => finish(typed?.trim() ? Number(typed) : null);

  return (
    <div className="dv-points-bar">
      <HoverCard
        tabIndex={0}
        card={() => (
          <>
            <b className="hv-name">{label}</b>
            <p>{about}</p>
            <p className="hv-note">{spentWords(spent, shown)}</p>
          </>
        )}
      >
        {label}
      </HoverCard>
      <input
        type="number"
        aria-label={`${label}, 0 to ${max}`}
        min={0}
        max={max}
        value={typed ?? shown}
        onChange={event => setTyped(event.target.value)}
        onKeyDown={({ key }) => {
          if (key === "Enter") finishTyping();
          // With the draft gone, the blur that follows has no typed number to hand in.
          if (key === "Escape") setTyped(null);
        }}
        onBlur={finishTyping}
      />
      <input
        type="range"
        aria-label={label}
        aria-valuetext={`${shown} of ${max}`}
        min={0}
        max={max}
        value={shown}
        style={{
          "--value": `${(shown / max) * 100}%`,
          "--spent": `${(Math.min(spent, shown) / max) * 100}%`,
        }}
        onChange={event => setDragged(event.target.valueAsNumber)}
        onPointerUp={letGo}
        onKeyUp={letGo}
        onBlur={letGo}
      />
      <small data-over={spent > shown || undefined}>
        {spentWords(spent, shown)} · {where}
      </small>
    </div>
  );
}
