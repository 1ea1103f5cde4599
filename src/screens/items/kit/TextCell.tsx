import "./lists.css";

interface TextCellProps {
  readonly text: string | null | undefined;
  /** For the pointer; left out, it is the text, which may be cut off. */
  readonly title?: string;
  readonly className?: string;
}

/** A row's text in two lines at most, or a dash. */
export function TextCell({ text, title = text ?? undefined, className = "" }: TextCellProps) {
  return (
    <span className={`db-text ${className}`} title={title}>
      {text || "—"}
    </span>
  );
}
