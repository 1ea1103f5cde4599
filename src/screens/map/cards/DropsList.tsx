/*
 * Lists the first few drops of a monster in the order given, and says how many were left out. A
 * drop without a name is called by its id, and one without a rate simply has no figure.
 */
import { IS_SAMPLE_DATA } from "../../../../shared/catalog/origin";
import { rateText } from "../../../../shared/database/drops/drop-words";
import { itemLink } from "../../../database/links";
import type { CardDrop } from "./card-kit";

interface DropsListProps {
  /** Null while they are read. */
  readonly drops: readonly CardDrop[] | null;
  /** Opens a route; null leaves the names as mere words. */
  readonly go: ((path: string) => void) | null;
}

const DROPS_SHOWN = 5;

export function DropsList({ drops, go }: DropsListProps) {
  // Null and empty differ: null means the drops are still being read, an empty list that there are
  // none to show, and then even the heading goes.
  if (!drops) return <p>Reading its drops…</p>;
  if (drops.length === 0) return null;
  // Six drops give 1 and the closing line "and 1 more"; five or fewer give 0 or less and no such
  // line.
  const more = drops.length - DROPS_SHOWN;
  return (
    <>
      <h4>
        Drops {!IS_SAMPLE_DATA && <span className="mc-aside">as the community reports them</span>}
      </h4>
      <ul className="mc-drops">
        {drops.slice(0, DROPS_SHOWN).map(({ id, name, grade, gradeName, rate }) => (
          <li key={id} className="mc-drop" data-grade={grade}>
            {go ? (
              <button type="button" className="mc-drop-name" onClick={() => go(itemLink(id))}>
                {name ?? `Item ${id}`}
              </button>
            ) : (
              <span className="mc-drop-name">{name ?? `Item ${id}`}</span>
            )}
            {gradeName && <small>{gradeName}</small>}
            {rate !== null && <b>{rate >= 100 ? "every kill" : rateText(rate)}</b>}
          </li>
        ))}
        {more > 0 && <li>and {more} more</li>}
      </ul>
    </>
  );
}
