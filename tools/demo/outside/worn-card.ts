import type { StatLine } from "../../../shared/database/items/items";
import { cardWithId } from "../../data/world/cards";
import { chanceOf, some } from "./chance";
import { pictureOf } from "./character-page";
import { cardOf } from "./item-card";
import type { Worn } from "./people/gear";
import type { Person } from "./people/people";
import { skillsOf } from "./people/skills";
import { items } from "./sample-data";

/** An item's card as somebody wears it: its imprint has been rolled, and there are stones in it. */
export function wornCardOf(person: Person, { item, slotPos, enchant }: Worn) {
  const told = cardWithId(item.id);
  if (!told) return {};
  const { subStatRandom, subStatCount, subStats, ...card } = cardOf(told, enchant);
  const chance = chanceOf(`${person.id} ${slotPos}`);
  const lines = some(told.imprints, subStatCount, chance).map(line => ({
    name: line.name,
    value: rolled(line, chance()),
  }));
  const stones = stonesIn("Manastone", Math.round(item.magicStoneSlots * chance()), chance);
  const theostones = stonesIn("Theostone", item.godStoneSlots && Math.round(chance()), chance);
  const skills = item.grade === "Unique" && item.slot === "weapon" ? 2 : 0;
  return {
    ...card,
    icon: pictureOf(item),
    subStats: lines,
    ...(lines.length > 0 && { soulBindRate: Math.round(60 + 40 * chance()) }),
    magicStoneStat: stones.map(({ name, grade, mainStats: [stat] }) => ({
      name,
      value: `${stat?.name} +${stat?.value}`,
      grade,
    })),
    godStoneStat: theostones.map(({ id, name, grade }) => ({
      name,
      desc: cardWithId(id)?.about,
      grade,
    })),
    subSkills: some(skillsOf(person), skills, chance).map(({ name, icon }) => ({
      name,
      icon,
      level: 1 + Math.floor(2 * chance()),
    })),
  };
}

/** A value between a line's ends, written as they are. */
function rolled({ min, value }: StatLine, luck: number): string {
  const [low, high] = [Number.parseFloat(min ?? value), Number.parseFloat(value)];
  const roll = low + (high - low) * luck;
  return value.endsWith("%") ? `${roll.toFixed(1)}%` : String(Math.round(roll));
}

function stonesIn(category: string, count: number, chance: () => number) {
  if (count === 0) return [];
  return some(
    items().filter(item => item.category === category),
    count,
    chance,
  );
}
