interface DottedLineProps {
  readonly parts: readonly string[];
  /** Its lines end at the right edge. */
  readonly atEnd?: boolean;
}

/** Parts with dots between them; wherever a line breaks, it neither begins nor ends with one. */
export function DottedLine({ parts, atEnd = false }: DottedLineProps) {
  const dot = <i> · </i>;
  return (
    <span className="mc-dotted" data-end={atEnd || undefined}>
      {parts.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a weekly timer says the same day and time twice.
        <span key={index}>
          {!atEnd && index > 0 && dot}
          {part}
          {atEnd && index < parts.length - 1 && dot}
        </span>
      ))}
    </span>
  );
}
