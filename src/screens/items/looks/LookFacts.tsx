import { copiesSummary } from "../../../../shared/database/looks/look-words";
import type { LookCopy } from "../../../../shared/database/looks/looks";
import { FactRows } from "../../../database/CardParts";

interface LookFactsProps {
  readonly sources: readonly string[];
  /** Left out where they are listed anyway. */
  readonly copies?: readonly LookCopy[];
}

/** Where a look comes from, and how many items give it. */
export function LookFacts({ sources, copies = [] }: LookFactsProps) {
  return (
    <FactRows
      rows={[
        ["From", sources.join(", ")],
        ["Copies", copies.length > 1 && copiesSummary(copies)],
      ]}
    />
  );
}
