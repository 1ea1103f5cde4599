import type { Character } from "../../../../shared/lookup/types";
import { numberText } from "../../../../shared/number-words";
import { DbChip } from "../../../controls/DbChip";

interface OwnedTitlesProps {
  readonly character: Character;
  /** How many titles the character wears. */
  readonly worn: number;
  readonly isWornOnly: boolean;
  readonly onWornOnly: (isOn: boolean) => void;
}

/** How many titles the player's main character has, slot by slot. */
export function OwnedTitles({ character, worn, isWornOnly, onWornOnly }: OwnedTitlesProps) {
  const { name, titles } = character;
  return (
    <section className="db-owned" aria-label={`${name}'s titles`}>
      <b>{name}</b>
      <span>
        {numberText(titles.owned)} of {numberText(titles.total)} titles owned
      </span>
      {titles.groups.map(({ category, owned, total }) => (
        <span key={category}>
          {category} <b>{numberText(owned)}</b> of {numberText(total)}
        </span>
      ))}
      {worn > 0 && (
        <DbChip
          on={isWornOnly}
          title={`The titles ${name} wears now, by the official page`}
          onClick={() => onWornOnly(!isWornOnly)}
        >
          Worn by {name} · {worn}
        </DbChip>
      )}
    </section>
  );
}
