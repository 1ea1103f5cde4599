/** The site's names of what a character wears things on, as players read them, in the order of every gear list. */
const SLOTS: ReadonlyMap<string, string> = new Map([
  ["MainHand", "Main hand"],
  ["SubHand", "Off hand"],
  ["Helmet", "Helm"],
  ["Shoulder", "Pauldrons"],
  ["Torso", "Top"],
  ["Pants", "Legs"],
  ["Gloves", "Gloves"],
  ["Boots", "Shoes"],
  ["Cape", "Cloak"],
  ["Belt", "Belt"],
  ["Necklace", "Necklace"],
  ["Earring1", "Earring"],
  ["Earring2", "Earring"],
  // The one earring slot of cosmetics.
  ["EarringR", "Earring"],
  ["Ring1", "Ring"],
  ["Ring2", "Ring"],
  ["Bracelet1", "Bracelet"],
  ["Bracelet2", "Bracelet"],
  ["Rune1", "Rune"],
  ["Rune2", "Rune"],
  ["Amulet", "Amulet"],
]);

const SLOT_ORDER: readonly string[] = [...SLOTS.keys()];

/** A slot that nobody listed names itself. */
export function slotWord(slot: string): string {
  return SLOTS.get(slot) ?? slot;
}

/** A slot's place in gear lists; slots that nobody listed come last. */
export function slotRank(slot: string): number {
  const rank = SLOT_ORDER.indexOf(slot);
  return rank < 0 ? SLOT_ORDER.length : rank;
}
