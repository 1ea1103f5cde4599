import "../../database/cards.css";

interface UnconfirmedProps {
  /** A record's `unconfirmed`: a phrase in lower case without a full stop. */
  readonly why: string;
}

/** `short` is for the rows of dense lists. */
export function UnconfirmedBadge({
  why,
  short = false,
}: UnconfirmedProps & { readonly short?: boolean }) {
  return (
    <span className="tag db-unconfirmed" title={`Not confirmed on Global: ${why}`}>
      {short ? "Unconfirmed" : "Not confirmed on Global"}
    </span>
  );
}

/** The same as a line of a card. */
export function UnconfirmedLine({ why }: UnconfirmedProps) {
  return (
    <p>
      <b>Not confirmed on Global.</b> {why.slice(0, 1).toUpperCase()}
      {why.slice(1)}.
    </p>
  );
}
