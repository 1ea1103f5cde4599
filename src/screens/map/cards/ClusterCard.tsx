import { numberText } from "../../../../shared/words/numbers";
import { clusterLabelWords } from "./card-words";

interface ClusterCardProps {
  readonly count: number;
  /** Layer keys or kinds, joined by commas. */
  readonly label: string;
  /** Whether the map can't come closer. */
  readonly closest: boolean;
}

/** How many of what a cluster holds. */
export function ClusterCard({ count, label, closest }: ClusterCardProps) {
  return (
    <article className="mc mc-small">
      <b>
        {numberText(count)} · {clusterLabelWords(label)}
      </b>
      <p>{closest ? "Too close to part: click to list them" : "Click to zoom in on them"}</p>
    </article>
  );
}
