import { Fragment } from "react";
import { matchRanges } from "./match-ranges";

interface HighlightedProps {
  readonly text: string;
  /** Of the search; without any, the text shows as it is. */
  readonly words: readonly string[];
}

/** A text in which the searched words are marked. */
export function Highlighted({ text, words }: HighlightedProps) {
  const ranges = words.length > 0 ? matchRanges(text, words) : [];
  if (ranges.length === 0) return text;
  return (
    <>
      {ranges.map(({ start, end }, i) => (
        <Fragment key={start}>
          {text.slice(ranges[i - 1]?.end ?? 0, start)}
          <mark>{text.slice(start, end)}</mark>
        </Fragment>
      ))}
      {text.slice(ranges.at(-1)?.end)}
    </>
  );
}
