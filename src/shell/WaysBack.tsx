import { useState } from "react";
import { firstPress } from "../controls/first-press";
import { IconButton } from "../controls/IconButton";
import { dropWayBack, type OpenWay, takeWayBack, useWaysBack } from "../moments/ways-back";
import "./WaysBack.css";

/** More than these fold to the newest one. */
const MOST_UNFOLDED = 2;

/** What can come back of all that was taken away, on whichever tab: the newest first. */
export function WaysBack() {
  const ways = useWaysBack();
  const [isOpen, setOpen] = useState(false);
  const isFoldable = ways.length > MOST_UNFOLDED;
  if (isOpen && !isFoldable) setOpen(false);
  return (
    <section className="ways-back" aria-label="Taken away">
      <NewestTold newest={ways[0]} />
      <ul>
        {ways.slice(0, isFoldable && !isOpen ? 1 : undefined).map(way => (
          <Way key={way.id} way={way} onGone={ways.length === 1 ? focusPage : undefined} />
        ))}
      </ul>
      {isFoldable && (
        <button
          type="button"
          className="btn btn-quiet btn-s"
          aria-expanded={isOpen}
          onClick={firstPress(() => setOpen(!isOpen))}
        >
          {isOpen ? "Show fewer" : `Show all ${ways.length}`}
        </button>
      )}
    </section>
  );
}

/** After the last one the next Enter would press "Restart now". */
function focusPage() {
  document.querySelector("main")?.focus({ preventScroll: true });
}

interface WayProps {
  readonly way: OpenWay;
  readonly onGone: (() => void) | undefined;
}

function Way({ way, onGone }: WayProps) {
  const id = `way-back-${way.id}`;
  const press = (deed: (way: OpenWay) => void) =>
    firstPress(() => {
      deed(way);
      onGone?.();
    });
  return (
    <li>
      <span id={id} title={wordsOf(way)}>
        {wordsOf(way)}
      </span>
      {/* The next one takes its place: a double click isn't for both. */}
      <button
        type="button"
        className="btn btn-s"
        aria-describedby={id}
        onClick={press(takeWayBack)}
      >
        Undo
      </button>
      <IconButton
        icon="close"
        label="Leave it so"
        aria-describedby={id}
        onClick={press(dropWayBack)}
      />
    </li>
  );
}

/** Read out once, when it comes: an older one that takes its place again is no news. */
function NewestTold({ newest }: { readonly newest: OpenWay | undefined }) {
  const [told, setTold] = useState(0);
  if (newest && newest.id > told) setTold(newest.id);
  return (
    <p className="sr-only" role="status">
      {newest?.id === told && `${wordsOf(newest)}. "Undo" is in the sidebar.`}
    </p>
  );
}

const wordsOf = ({ owner, words }: OpenWay) => (owner ? `${owner} · ${words}` : words);
