import type { ItemRace } from "../../../shared/database/items/items";
import {
  PROFESSIONS,
  type RecipeMaterial,
  type RecipeRecord,
} from "../../../shared/database/recipes/recipes";
import type { Faction } from "../../../shared/database/words/factions";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { gearGrade, lineNamed, type Piece, pieceNamed, piecesIn } from "./gear";
import { distinct } from "./ids";
import type { Item } from "./item";
import { copiesNamed, itemNamed, pieceOf } from "./items";
import { lookUp } from "./look-up";

const FILE = new URL("./recipes.md", import.meta.url);

const CRAFTS = readRows(FILE, "Types", row => ({
  craft: row.oneOf("Craft", PROFESSIONS),
  digit: row.number("Digit"),
  /** Each has its place, from 1, as a digit; what has no slot has 9. */
  types: row.list("Types by digit"),
  other: row.text("Other, digit 9"),
}));
type Craft = (typeof CRAFTS)[number];
const craftNamed = lookUp("craft", CRAFTS, ({ craft }) => craft);

const gaugeNamed = lookUp(
  "crafting time",
  readRows(FILE, "Crafting time", row => ({
    recipes: row.text("Recipes"),
    gauge: row.number("Gauge"),
  })),
  ({ recipes }) => recipes,
);

/** In percent. */
const CHANCE_OF_LUCK = 30;

interface Side {
  readonly faction: Faction;
  readonly digit: number;
  readonly race: ItemRace;
  /** The place of its own material in "A / B". */
  readonly place: 0 | 1;
}

const SIDES: readonly Side[] = [
  { faction: "Elyos", digit: 1, race: "Elyos", place: 0 },
  { faction: "Asmodian", digit: 2, race: "Asmodians", place: 1 },
];

/** By rising id. */
export const RECIPES: readonly RecipeRecord[] = distinct(
  [
    ...readRows(FILE, "Gear", gearIn),
    ...upgrades(),
    ...readRows(FILE, "Materials", row => {
      const craft = craftNamed(row.text("Craft"));
      return recipesIn(row, craft, craft.other);
    }),
    ...readRows(FILE, "Potions, scrolls and manastones", row =>
      recipesIn(row, craftNamed("Alchemy"), row.text("Type")),
    ),
    ...readRows(FILE, "Transfers", row => recipesIn(row, craftNamed("Alchemy"), row.text("Type"))),
    ...readRows(FILE, "Food and drink", row =>
      recipesIn(row, craftNamed("Cooking"), row.text("Type")),
    ),
  ]
    .flat()
    .sort((a, b) => a.id - b.id),
);

/** What a recipe makes, and how. The rest follows. */
interface Told {
  readonly craft: Craft;
  readonly type: string;
  /** The second way to make the same has 2. */
  readonly way: number;
  readonly number: number;
  readonly product: Item;
  readonly count: number;
  readonly mastery: Mastery | null;
  readonly materials: readonly RecipeMaterial[];
  readonly proc: RecipeRecord["proc"];
}

interface Mastery {
  readonly tier: "Novice" | "Professional";
  readonly level: number;
}

function recipe({ faction, digit }: Side, told: Told): RecipeRecord {
  const { craft, type, way, number, product, count, mastery, materials, proc } = told;
  const place = craft.types.indexOf(type);
  if (place < 0 && type !== craft.other) throw new Error(`${craft.craft} makes no ${type}`);
  const { digit: grade } = gearGrade(SHOWN_GRADES[product.grade]);
  const [wayDigits, numberDigits] = [String(way).padStart(2, "0"), String(number).padStart(3, "0")];
  return {
    // Craft, faction, type, way, grade and number: 1 1 1 01 3 001.
    id: Number(
      `${craft.digit}${digit}${place < 0 ? 9 : place + 1}${wayDigits}${grade}${numberDigits}`,
    ),
    product: product.id,
    count,
    name: product.name,
    profession: craft.craft,
    type,
    faction,
    tier: mastery?.tier ?? null,
    level: mastery?.level ?? null,
    mastery: mastery && mastery.level + (mastery.tier === "Professional" ? 50 : 0),
    materials,
    proc,
    gauge: gaugeOf(mastery),
    map: "absent",
  };
}

function gaugeOf(mastery: Mastery | null): number {
  if (!mastery) return gaugeNamed("without mastery").gauge;
  const { tier, level } = mastery;
  const half = tier === "Novice" ? 20 : 25;
  return gaugeNamed(`${tier}, ${level < half ? "below" : "from"} level ${half}`).gauge;
}

/** A line's pieces of one kind. A craft now and then brings the Splendent copy. */
function gearIn(row: Row): RecipeRecord[] {
  const line = lineNamed(row.text("Line"));
  return piecesIn(row.list("Pieces")).flatMap(piece =>
    SIDES.map(side => {
      const [main, ...others] = materialsIn(row, side);
      if (!main) throw new Error("Nothing to make it of");
      return recipe(side, {
        ...craftOf(piece),
        way: 1,
        number: line.number,
        product: pieceOf(line, piece, side.race),
        count: 1,
        mastery: masteryIn(row),
        materials: [{ ...main, count: Math.round(main.count * piece.size) }, ...others],
        proc: {
          chance: row.number("Chance"),
          itemId: pieceOf(line, piece, side.race, "splendent").id,
        },
      });
    }),
  );
}

/** To a line's Splendent copies, for whatever it can be crafted as: from a finished piece, or from a trophy. */
function upgrades(): RecipeRecord[][] {
  const trophies = new Map(
    readRows(FILE, "Trophies", row => [pieceNamed(row.text("Piece")), row] as const),
  );
  const crafted = readRows(FILE, "Gear", row => ({
    line: lineNamed(row.text("Line")),
    pieces: piecesIn(row.list("Pieces")),
  }));
  return readRows(FILE, "Splendent upgrades", row => {
    const name = row.text("Line");
    const line = lineNamed(name);
    const pieces = crafted.flatMap(made => (made.line === line ? made.pieces : []));
    return pieces.flatMap(piece => {
      const trophy = trophies.get(piece);
      return SIDES.map(side =>
        recipe(side, {
          ...craftOf(piece),
          way: 2,
          number: line.number,
          product: pieceOf(line, piece, side.race, "splendent"),
          count: 1,
          mastery: null,
          materials: [
            ...(trophy?.has(name)
              ? materialsIn(trophy, side, name)
              : [{ itemId: pieceOf(line, piece, side.race).id, count: 1 }]),
            ...materialsIn(row, side),
          ],
          proc: null,
        }),
      );
    });
  });
}

function craftOf({ name, craft, recipeType }: Piece): Pick<Told, "craft" | "type"> {
  if (!craft || !recipeType) throw new Error(`Nobody crafts a ${name}`);
  return { craft: craftNamed(craft), type: recipeType };
}

function recipesIn(row: Row, craft: Craft, type: string): RecipeRecord[] {
  const only = row.has("For") ? row.optional("For") : null;
  const luck = row.has("By luck") ? row.optional("By luck") : null;
  return SIDES.filter(({ faction }) => !only || only === faction).map(side => {
    const product = workedOn(row.text("Name"), side.race);
    return recipe(side, {
      craft,
      type,
      way: row.has("Way") ? row.number("Way") : 1,
      number: row.number("No."),
      product,
      count: row.has("Makes") ? row.number("Makes") : 1,
      mastery: row.has("Tier") ? masteryIn(row) : null,
      materials: materialsIn(row, side),
      proc: luck ? { chance: CHANCE_OF_LUCK, itemId: itemNamed(luck, side.race).id } : null,
    });
  });
}

function masteryIn(row: Row): Mastery {
  return { tier: row.oneOf("Tier", ["Novice", "Professional"]), level: row.number("Level") };
}

function materialsIn(row: Row, { race, place }: Side, column = "Materials"): RecipeMaterial[] {
  return row.amounts(column).map(({ name, count }) => {
    const names = name.split(" / ");
    return { itemId: workedOn(names[place] ?? name, race).id, count };
  });
}

/** Of the manastones, craftsmen know the Rare ones. */
function workedOn(name: string, race: ItemRace): Item {
  const isRareStone = ({ category, grade }: Item) => category === "Manastone" && grade === "Rare";
  return copiesNamed(name).find(isRareStone) ?? itemNamed(name, race);
}
