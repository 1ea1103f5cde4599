/*
 * Counts a character's titles for each slot and chooses the one it wears. Only visible titles of
 * its own faction count, and a slot without such titles is left out altogether. The owned titles
 * are a mere number: which ones they are is not recorded.
 */
import type { TitleRecord } from "../../../../shared/database/titles/titles";
import { chanceOf } from "../chance";
import { titles } from "../sample-data";
import { bestFind } from "./finds";
import type { Person } from "./people";

interface TitleGroup {
  readonly category: string;
  readonly owned: number;
  readonly total: number;
  readonly worn: TitleRecord | null;
}

/** The titles of the character's faction by the slot that they are worn in. */
export function titlesOf({ id, level, server, hardCase }: Person): TitleGroup[] {
  const chance = chanceOf(`titles ${id}`);
  const known = titles().filter(
    ({ visible, faction }) => visible && faction.toLowerCase() === server.race,
  );
  return ["Attack", "Defense", "Etc"].flatMap(category => {
    // A title without a category goes under "Etc".
    const group = known.filter(title => (title.category ?? "Etc") === category);
    const total = group.length;
    if (total === 0) return [];
    if (hardCase === "newcomer") return [{ category, owned: 0, total, worn: null }];
    if (hardCase === "everything") {
      const worn = group.reduce((long, it) => (it.name.length > long.name.length ? it : long));
      return [{ category, owned: total, total, worn }];
    }
    // At level 40, 50 titles give 6 to 20 owned.
    const owned = Math.round(total * (level / 100) * (0.3 + 0.7 * chance()));
    // Whoever has a title that gives something wears that.
    const useful = group.filter(({ equip }) => equip.length > 0);
    // Stays null also when no useful title is within reach of the level.
    const worn = owned > 0 && chance() < 0.85 ? bestFind(useful, level, chance) : null;
    return [{ category, owned, total, worn }];
  });
}
