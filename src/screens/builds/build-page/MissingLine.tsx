import type { BuildView } from "../../../../shared/builds/build-view";

interface MissingLineProps {
  readonly build: Pick<BuildView, "origin">;
  /** What to say of any other build than the top players'. */
  readonly words: string;
}

/** Stands in for a section without content. */
export function MissingLine({ build: { origin }, words }: MissingLineProps) {
  return (
    <p className="bl-missing">
      {origin === "top" ? "Not in the data: the top players' statistics do not hold it" : words}
    </p>
  );
}
