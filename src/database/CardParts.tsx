import { Fragment, type ReactNode } from "react";
import { numberText } from "../../shared/words/numbers";
import "./cards.css";

/** The parts below the head, in hover cards and drawers alike. One without content is not there. */

interface CardPartProps {
  readonly title: ReactNode;
  readonly children: ReactNode;
}

/** A heading with what belongs to it. */
export function CardPart({ title, children }: CardPartProps) {
  return (
    <section className="db-part">
      <h4>{title}</h4>
      {children}
    </section>
  );
}

interface FactRowsProps {
  /** A row without a value is left out. */
  readonly rows: readonly (readonly [label: string, value: ReactNode])[];
}

export function FactRows({ rows }: FactRowsProps) {
  const known = rows.filter(([, value]) => value || value === 0);
  if (known.length === 0) return null;
  return (
    <dl className="facts db-facts">
      {known.map(([label, value], place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item may have a stat twice.
        <Fragment key={place}>
          <dt>{label}</dt>
          <dd>
            <b>{value}</b>
          </dd>
        </Fragment>
      ))}
    </dl>
  );
}

interface CardListProps {
  readonly title: string;
  readonly lines: readonly string[];
  readonly max?: number;
}

export function CardList({ title, lines, max = 12 }: CardListProps) {
  if (lines.length === 0) return null;
  return (
    <CardPart title={title}>
      <ul>
        {lines.slice(0, max).map((line, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line may stand there twice.
          <li key={place}>{line}</li>
        ))}
      </ul>
      {lines.length > max && <p className="db-muted">and {numberText(lines.length - max)} more</p>}
    </CardPart>
  );
}

/** What a click does, at the foot of a hover card. */
export function CardHint({ children }: { readonly children: ReactNode }) {
  return children && <p className="hv-note">{children}</p>;
}
