import { Highlighted } from "./Highlighted";

interface BulletsProps {
  readonly items: readonly string[];
  readonly words: readonly string[];
}

export function Bullets({ items, words }: BulletsProps) {
  return (
    <ul>
      {items.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a list's items never move.
        <li key={place}>
          <Highlighted text={item} words={words} />
        </li>
      ))}
    </ul>
  );
}
