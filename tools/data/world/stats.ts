import type { StatLine } from "../../../shared/database/items/items";
import { readRows } from "../tables";
import type { Piece } from "./gear";
import type { Gear, Item } from "./item";
import { lookUp } from "./look-up";

const FILE = new URL("./items.md", import.meta.url);

/** The scales of the tables are those of this item level. */
const SCALE = 100;
/** What every piece has, so that the first ones of the game are not nothing. */
const START = 6;
/** A weapon's lowest hit, as a part of its highest. */
const LOWEST_HIT = 0.738;

const GROUPS = ["weapons", "armour", "jewellery"] as const;
type Group = (typeof GROUPS)[number];

const scaleOf = lookUp(
  "stat",
  readRows(FILE, "Stats", row => ({
    stat: row.text("Stat"),
    unit: row.optional("Unit") ?? "",
    weapons: row.optionalNumber("Weapons"),
    armour: row.optionalNumber("Armour"),
    jewellery: row.optionalNumber("Jewellery"),
  })),
  ({ stat }) => stat,
);

/** What an item gives before anybody enhances it. */
export function statsOf({ gear, stats, itemLevel }: Item): readonly StatLine[] {
  if (!gear) return stats;
  const { piece, grade } = gear;
  return piece.stats.map((name, place) => {
    const { unit, ...scales } = scaleOf(name);
    const scale = scales[groupOf(piece)];
    if (scale === null) throw new Error(`A ${piece.name} has no scale for ${name}`);
    const size = place === 0 ? piece.size : 1;
    const value = (scale * size * grade.strength * (itemLevel + START)) / SCALE;
    const isRange = name === "Attack" && piece.group === "weapons";
    return {
      name,
      min: isRange ? written(value * LOWEST_HIT, unit) : null,
      value: written(value, unit),
    };
  });
}

const IMPRINTS = readRows(FILE, "Soul imprints", row => ({
  stat: row.text("Stat"),
  groups: row.list("For"),
  most: row.number("Most"),
  unit: row.optional("Unit") ?? "",
}));

/** What a soul imprint may give an item: of these it rolls as many as its grade has. */
export function imprintsOf({ piece, grade }: Gear, itemLevel: number): readonly StatLine[] {
  if (grade.imprints === 0) return [];
  return IMPRINTS.filter(({ groups }) => groups.includes(groupOf(piece))).map(
    ({ stat, most, unit }) => {
      const value = (most * (grade.strength / 1.2) * (itemLevel + START)) / SCALE;
      return { name: stat, min: written(value / 4, unit), value: written(value, unit) };
    },
  );
}

/** Belts, runes and amulets count as jewellery. */
function groupOf({ group }: Piece): Group {
  return GROUPS.find(known => known === group) ?? "jewellery";
}

/** A percentage has one decimal, and nothing is ever worth nothing. */
function written(value: number, unit: string): string {
  return unit
    ? `${Math.max(0.1, value).toFixed(1)}${unit}`
    : String(Math.max(1, Math.round(value)));
}
