import "./StatusLine.css";

interface StatusLineProps {
  readonly words: string;
  readonly isWarning: boolean;
  /** With another number the words are an answer of their own, though they may be the same. */
  readonly attempts: number;
  readonly title?: string;
}

/** Read out when it changes. A warning fades in, also when it comes again word for word. */
export function StatusLine({ words, isWarning, attempts, title }: StatusLineProps) {
  return (
    <span className="mt-status" role="status" data-warn={isWarning || undefined} title={title}>
      <span key={attempts}>{words}</span>
    </span>
  );
}
