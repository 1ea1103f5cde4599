/*
 * Finds the ids of the title rows whose names a character wears, then tells whether a merged title
 * is worn by looking for one of its copies in that set.
 */
import type { Character } from "../../lookup/types";
import type { MergedTitle } from "./title-copies";
import type { TitleRecord } from "./titles";

/** The ids of the titles that a character wears. Its official page only names them. */
export function wornTitleIds(
  rows: readonly TitleRecord[],
  character: Character | null,
): ReadonlySet<number> {
  const isOwn = ({ faction }: TitleRecord) =>
    faction === "Both" || faction.toLowerCase() === character?.race;
  const worn = character?.titles.groups.flatMap(({ category, equipped }) => {
    const named = rows.filter(
      row => row.name === equipped?.name && (row.category === null || row.category === category),
    );
    // The character's own faction wins among rows of one name. No match gives [], which flatMap
    // drops.
    return named.find(isOwn) ?? named[0] ?? [];
  });
  return new Set(worn?.map(({ id }) => id));
}

export function isWornTitle({ copies }: MergedTitle, worn: ReadonlySet<number>): boolean {
  return copies.some(({ id }) => worn.has(id));
}
