import type { Gear } from "../../../../shared/lookup/types";

const WEAPON_SLOTS: readonly string[] = ["MainHand", "SubHand"];
const ARMOR_SLOTS: readonly string[] = [
  ...["Helmet", "Shoulder", "Torso", "Pants"],
  ...["Gloves", "Boots", "Cape", "Belt"],
];

const TITLES = ["Weapons", "Armor", "Accessories"] as const;

interface GearGroup {
  readonly title: (typeof TITLES)[number];
  readonly items: readonly Gear[];
}

/** The groups that have something in them. */
export function gearGroups(gear: readonly Gear[]): readonly GearGroup[] {
  return TITLES.map(title => ({
    title,
    items: gear.filter(item => groupOf(item) === title),
  })).filter(({ items }) => items.length > 0);
}

function groupOf({ slot }: Gear): GearGroup["title"] {
  if (WEAPON_SLOTS.includes(slot)) return "Weapons";
  return ARMOR_SLOTS.includes(slot) ? "Armor" : "Accessories";
}
