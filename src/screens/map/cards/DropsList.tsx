import { IS_SAMPLE_DATA } from "../../../../shared/catalog/origin";
import { rateText } from "../../../../shared/database/drops/drop-words";
import { itemLink } from "../../../database/links";
import type { CardDrop } from "./card-kit";

interface DropsListProps {
  /** Null while they are read. */
  readonly drops: readonly CardDrop[] | null;
  /** The ids of those that have to be in sight. */
  readonly sought: readonly number[];
  /** Opens a route; null leaves the names as mere words. */
  readonly go: ((path: string) => void) | null;
}

const DROPS_SHOWN = 5;

export function DropsList({ drops, sought, go }: DropsListProps) {
  if (!drops) return <p>Reading its drops…</p>;
  if (drops.length === 0) return null;
  const shown = inSight(drops, sought);
  const more = drops.length - shown.length;
  return (
    <>
      <h4>
        Drops {!IS_SAMPLE_DATA && <span className="mc-aside">as the community reports them</span>}
      </h4>
      <ul className="mc-drops">
        {shown.map(({ id, name, grade, gradeName, rate }) => (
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

/** The likeliest ones; who comes for another sees it in the last one's place. */
function inSight(drops: readonly CardDrop[], sought: readonly number[]): readonly CardDrop[] {
  const isSought = ({ id }: CardDrop) => sought.includes(id);
  const further = drops.slice(DROPS_SHOWN).filter(isSought).slice(0, DROPS_SHOWN);
  return [...drops.slice(0, DROPS_SHOWN - further.length), ...further];
}
