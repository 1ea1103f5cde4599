import { firstPress } from "../controls/first-press";
import { IconButton } from "../controls/IconButton";
import { dropWayBack, takeWayBack, useWaysBack } from "../moments/ways-back";
import "./WaysBack.css";

/** What can come back of all that was taken away, on whichever tab: the newest first. */
export function WaysBack() {
  const ways = useWaysBack();
  return (
    <ul className="ways-back" aria-label="Taken away" aria-live="polite">
      {ways.map(way => (
        <li key={way.id}>
          <span>
            {way.owner && `${way.owner} · `}
            {way.words}
          </span>
          {/* The next one takes its place: a double click isn't for both. */}
          <button type="button" className="btn btn-s" onClick={firstPress(() => takeWayBack(way))}>
            Undo
          </button>
          <IconButton
            icon="close"
            label="Leave it so"
            onClick={firstPress(() => dropWayBack(way))}
          />
        </li>
      ))}
    </ul>
  );
}
