import { expect, test } from "vitest";
import { itemKey } from "../items/item-copies";
import { placeholderItem } from "../items/placeholder-item";
import { priceChange, savedPrice, sumCost } from "./craft-cost";
import { type CraftPlan, planCrafts } from "./craft-plan";
import { costNote, craftLineText, procEndText } from "./craft-words";
import { parseKinah } from "./kinah";
import { buildRecipeBook } from "./recipe-book";
import type { RecipeRecord } from "./recipes";

const [SWORD, INGOT, ORE, SALT] = [10, 20, 30, 40];
const byId = new Map([SWORD, INGOT, ORE, SALT].map(id => [id, placeholderItem(id)]));

type Materials = readonly (readonly [itemId: number, count: number])[];

function recipe(id: number, product: number, materials: Materials, part = {}): RecipeRecord {
  return {
    id,
    product,
    count: 1,
    name: "",
    profession: "Blacksmithing",
    type: "",
    faction: "Elyos",
    tier: "Novice",
    level: 40,
    mastery: 40,
    materials: materials.map(([itemId, count]) => ({ itemId, count })),
    proc: { chance: 25, itemId: SALT },
    gauge: 400,
    map: "same",
    ...part,
  };
}

const MAKERS = [
  recipe(2, INGOT, [], { faction: "Asmodian" }),
  recipe(3, INGOT, [], { profession: "Alchemy", count: 1 }),
  recipe(4, INGOT, [], { count: 30 }),
  recipe(5, INGOT, [], { count: 10, mastery: 41 }),
  recipe(
    7,
    INGOT,
    [
      [ORE, 4],
      [SALT, 1],
    ],
    { count: 10 },
  ),
  recipe(8, INGOT, [], { count: 10 }),
];

/** A sword takes ingots, salt and an older sword. */
function planSwords(crafts: number, ...opened: readonly number[]): CraftPlan {
  const sword = recipe(1, SWORD, [
    [INGOT, 5],
    [SALT, 2],
    [SWORD, 1],
  ]);
  const book = buildRecipeBook([sword, ...MAKERS], byId);
  const variant = book.rows[0]?.variants[0];
  if (!variant) throw new Error("The book is empty");
  const keys = opened.map(id => itemKey(placeholderItem(id), false));
  return planCrafts(book, variant, crafts, new Set(keys));
}

test("an opened material is made by the recipe that suits best, and only its own materials are bought", () => {
  const plan = planSwords(5, INGOT, SALT, SWORD);
  expect(plan.lines.map(({ item, need, depth, crafts }) => [item.id, need, depth, crafts])).toEqual(
    [
      [INGOT, 25, 0, 3],
      [ORE, 12, 1, 0],
      [SALT, 3, 1, 0],
      [SALT, 10, 0, 0],
      [SWORD, 5, 0, 0],
    ],
  );
  expect(plan.lines.map(({ maker }) => maker?.recipe.id)).toEqual([7, ...Array(4)]);
  expect(plan.leaves.map(({ item, need }) => [item.id, need])).toEqual([
    [ORE, 12],
    [SALT, 13],
    [SWORD, 5],
  ]);
});

test("nobody takes a finished piece apart for the materials of another", () => {
  const sword = recipe(1, SWORD, [[INGOT, 3]]);
  const melted = recipe(2, INGOT, [[SWORD, 1]]);
  const makerIn = (recipes: readonly RecipeRecord[]) => {
    const book = buildRecipeBook(recipes, byId);
    const variant = book.byProduct.get(itemKey(placeholderItem(SWORD), false))?.[0];
    return variant && planCrafts(book, variant, 1, new Set()).lines[0]?.maker?.recipe.id;
  };
  expect(makerIn([sword, melted])).toBeUndefined();
  expect(makerIn([sword, melted, recipe(3, INGOT, [[ORE, 9]])])).toBe(3);
});

test("the total counts what has a price, and says what has none", () => {
  const cost = (crafts: number, prices: Readonly<Record<number, number>>) =>
    sumCost(planSwords(crafts).leaves, ({ item }) => prices[item.id] ?? null);
  expect(cost(4, { [SALT]: 10, [INGOT]: 0 })).toEqual({ kinah: 80, priced: 2, unpriced: 1 });
  expect(costNote(cost(4, { [SALT]: 10 }), 4)).toBe(
    "20 a craft\u00a0· 2 of 3 materials have no price yet",
  );
  expect(costNote(cost(1, { [SALT]: 1, [INGOT]: 1, [SWORD]: 1 }), 1)).toBe("Every material priced");
  expect(costNote({ kinah: 0, priced: 0, unpriced: 1 }, 9)).toBe(
    "1 of 1 material has no price yet",
  );
});

test("what stands below a material's name", () => {
  const texts = (plan: CraftPlan, price: number | null) =>
    plan.lines.map(line => craftLineText(line, price));
  expect(texts(planSwords(2, INGOT), null)).toEqual([
    "1 craft\u00a0· Blacksmithing Novice 40",
    "",
    "",
    "",
    "",
  ]);
  expect(texts(planSwords(200), 1.5)[0]).toBe("Craftable\u00a0· Blacksmithing\u00a0· 1,500 Kinah");
});

test.each([
  [1, " instead."],
  [10, " instead: about 2.5 of 10 crafts."],
  [40, " instead: about 10 of 40 crafts."],
  [50, " instead: about 13 of 50 crafts."],
])("%i crafts make something else%s", (crafts, text) => {
  const { proc } = planSwords(crafts);
  expect(proc && procEndText(proc, crafts)).toBe(text);
});

test.each([
  ["1,234,567", 1_234_567],
  [" 1 234 ", 1234],
  ["12'000", 12_000],
  ["1_000.000", 1_000_000],
  ["1.5", "bad"],
  ["12,50", "bad"],
  ["1,234.567", "bad"],
  ["007", 7],
  ["1000000000000", 1e12],
  ["1000000000001", "bad"],
  ["00000000000001", "bad"],
  ["-5", "bad"],
  ["12k", "bad"],
  [" ' ", null],
])("a typed price: %j", (text, price) => {
  expect(parseKinah(text)).toBe(price);
});

test("copies of a material share the price of the first that has one; a new one replaces them all", () => {
  const prices = { 30: 5, 20: 4 };
  expect(savedPrice(prices, [10, 20, 30])).toBe(4);
  expect(savedPrice(prices, [40])).toBeNull();
  expect(priceChange(prices, [10, 20, 30, 40], 7)).toEqual({ 10: 7, 20: null, 30: null });
});
