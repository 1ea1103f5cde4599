import type { Character } from "../../../../shared/lookup/types";
import { numberText } from "../../../../shared/words/numbers";
import { SwitchChip } from "../kit/Filters";
import type { Field } from "../kit/section-filters";

interface OwnedTitlesProps {
  /** Null while the character's page is read: the strip keeps its place, or the list would jump. */
  readonly character: Character | null;
  /** How many titles the character wears. */
  readonly worn: number;
  readonly wornOnly: Field<boolean>;
}

/** How many titles the player's main character has, slot by slot. */
export function OwnedTitles({ character, worn, wornOnly }: OwnedTitlesProps) {
  if (!character) return <div className="db-owned" />;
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
        <SwitchChip title={`The titles ${name} wears now, by the official page`} {...wornOnly}>
          Worn by {name} · {worn}
        </SwitchChip>
      )}
    </section>
  );
}
