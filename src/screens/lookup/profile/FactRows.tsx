import { Fragment } from "react";

interface FactRowsProps {
  readonly of: readonly (readonly [label: string, value: string])[];
}

/** Labels and values in the site's order; it may name one twice. */
export function FactRows({ of }: FactRowsProps) {
  return (
    <dl className="facts">
      {of.map(([label, value], place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the place is what tells them apart.
        <Fragment key={place}>
          <dt>{label}</dt>
          <dd>{value}</dd>
        </Fragment>
      ))}
    </dl>
  );
}
