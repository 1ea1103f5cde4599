import { useContext } from "react";
import { initialOf } from "../../shared/database/words/words";
import { LazyPicture } from "../controls/LazyPicture";
import { IsStill } from "./still";
import "./DbPicture.css";

interface DbPictureProps {
  readonly src: string | null;
  /** In pixels. */
  readonly size: number;
  readonly round?: boolean;
  /** A name whose first letter stands in for a missing picture; without one the box stays empty. */
  readonly letter?: string;
  /** Loads also while the list around it moves. */
  readonly always?: boolean;
  readonly className?: string;
}

/** In pixels: below it, nothing can be read. */
const SMALLEST_LETTER = 11;

/** The pictures shown since the page opened: these are there at once, also in a list that moves. */
const seen = new Set<string>();

/** A picture of the database. In a list that moves, one that was never shown waits until it rests. */
export function DbPicture({ src, letter, always, ...box }: DbPictureProps) {
  const isStill = useContext(IsStill) || always;
  if (src && isStill) seen.add(src);
  return (
    <LazyPicture src={src && seen.has(src) ? src : null} {...box}>
      {letter !== undefined && (
        <span
          className="db-letter"
          style={{ fontSize: Math.max(SMALLEST_LETTER, Math.round(box.size * 0.4)) }}
          aria-hidden="true"
        >
          {initialOf(letter)}
        </span>
      )}
    </LazyPicture>
  );
}
