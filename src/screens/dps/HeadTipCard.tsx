interface HeadTipCardProps {
  readonly word: string;
  readonly tip: string;
}

/** The card of a column's head. */
export function HeadTipCard({ word, tip }: HeadTipCardProps) {
  return (
    <>
      <b>{word}</b>
      <p>{tip}</p>
    </>
  );
}
