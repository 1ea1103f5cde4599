import { SectionHeading } from "../SectionHeading";

interface SuggestedHeadingProps {
  readonly title: string;
  /** What the rules fill, in a sentence. */
  readonly what: string;
  /** What became of the last suggestion. */
  readonly words: string | null;
  readonly onSuggest: () => void;
}

/** The heading of a section that the build rules can fill. */
export function SuggestedHeading({ title, what, words, onSuggest }: SuggestedHeadingProps) {
  return (
    <header className="be-section-head">
      <SectionHeading title={title} />
      <p className="be-hint" role="status">
        {words}
      </p>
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
