import { firstPress } from "../../../controls/first-press";
import { SectionHeading } from "../SectionHeading";

interface SuggestedHeadingProps {
  readonly title: string;
  /** What the rules fill, in a sentence. */
  readonly what: string;
  /** What became of the last suggestion. */
  readonly words: string | null;
  readonly onSuggest: () => void;
  /** Null while there is nothing to bring back. */
  readonly onUndo: (() => void) | null;
}

/** The heading of a section that the build rules can fill. */
export function SuggestedHeading({ title, what, words, onSuggest, onUndo }: SuggestedHeadingProps) {
  return (
    <header className="be-section-head">
      <SectionHeading title={title} />
      <p className="be-hint" role="status">
        {words}
      </p>
      {onUndo && (
        <button
          type="button"
          className="btn btn-s"
          aria-label={`Undo the change of the ${what}`}
          onClick={firstPress(onUndo)}
        >
          Undo
        </button>
      )}
      <button
        type="button"
        className="btn btn-s"
        title={`Fill the ${what} by the rules of the Classic builds, from this build's own skills`}
        aria-label={`Suggest the ${what}`}
        onClick={onSuggest}
      >
        Suggest
      </button>
    </header>
  );
}
