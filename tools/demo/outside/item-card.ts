import { cardWithId, enhancementOf, type ItemCard } from "../../data/world/cards";

/** What the site answers for an id, and the empty shell for one that nothing has. */
export function answerFor(id: number, asked: number) {
  const card = cardWithId(id);
  return card ? cardOf(card, asked) : { id: 0, name: "", mainStats: [], subStats: [], sources: [] };
}

/** A card in the site's words. A level above the item's highest is answered at the highest. */
export function cardOf({ item, imprints, about, set }: ItemCard, asked: number) {
  const enchantLevel = Math.min(asked, item.maxEnchant);
  return {
    id: item.id,
    name: item.name,
    grade: item.grade,
    gradeName: item.gradeName,
    categoryName: item.category,
    type: item.type,
    raceName: item.race,
    icon: item.icon,
    level: item.itemLevel,
    levelValue: enchantLevel,
    equipLevel: item.equipLevel,
    enchantLevel,
    maxEnchantLevel: item.maxEnchant,
    maxExceedEnchantLevel: item.maxExceed,
    classNames: item.classes,
    mainStats: item.mainStats.map(stat => ({
      name: stat.name,
      minValue: stat.min,
      value: stat.value,
      extra: enhancementOf(stat, enchantLevel) ?? "0",
    })),
    subStats: imprints.map(({ name, min, value }) => ({ name, minValue: min, value })),
    subStatCount: item.subStatCount,
    subStatRandom: item.subStatCount > 0,
    magicStoneSlotCount: item.magicStoneSlots,
    godStoneSlotCount: item.godStoneSlots,
    sources: item.sources,
    tradable: item.tradable,
    tradablePersonal: item.tradablePersonal,
    desc: about,
    set: set && {
      id: set.id,
      name: set.name,
      items: set.pieces.map(({ id, name, grade }) => ({ id, name, grade })),
      bonuses: set.bonuses.map(({ pieces, effects }) => ({
        degree: pieces,
        descriptions: effects,
      })),
    },
  };
}
