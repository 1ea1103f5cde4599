import type { ReactNode } from "react";
import { CardStop } from "./CardStop";
import "./lists.css";

interface RowNameProps {
  /** Draws the hover card. */
  readonly card: () => ReactNode;
  readonly picture?: ReactNode;
  /** A text, or a `PieceName`. */
  readonly name: ReactNode;
  /** Colours the name: a stored grade. */
  readonly grade?: string | null;
  /** Beside the name: how many copies there are. */
  readonly marks?: ReactNode;
  readonly about?: ReactNode;
  /** Behind the line about it, which gives way to them: the name keeps its room. */
  readonly tags?: ReactNode;
  readonly className?: string;
  readonly children?: ReactNode;
}

/** What a row or tile begins with: a picture, a name and a line about it. The Tab key stops here for its card. */
export function RowName(props: RowNameProps) {
  const { card, picture, name, grade, marks, about, tags, className = "", children } = props;
  return (
    <CardStop className={`db-thing ${className}`} data-grade={grade?.toLowerCase()} card={card}>
      {picture}
      {marks ? (
        <b className="db-marked">
          <span className="cut">{name}</span>
          {marks}
        </b>
      ) : (
        <b className="cut">{name}</b>
      )}
      {tags ? (
        <span className="db-about db-marked">
          <span className="cut">{about}</span>
          {tags}
        </span>
      ) : (
        about && <span className="db-about">{about}</span>
      )}
      {children}
    </CardStop>
  );
}
