import { remembered } from "../../remembered";
import { allows, allowsAny, rankIn } from "../list/choices";
import { compareText } from "../list/compare-text";
import { bandChoices, bandsByTens, type ChoiceGroup, readBand } from "../list/level-bands";
import { rowPicker } from "../list/row-picker";
import type { Faction } from "../words/factions";
import { gradeRank } from "../words/grades";
import type { RecipeRow } from "./recipe-book";
import { PROFESSIONS, type Profession, type RecipeRecord } from "./recipes";

export interface RecipeFilters {
  readonly query: string;
  readonly professions: readonly Profession[];
  readonly tiers: readonly MasteryTier[];
  /** One of `masteryBands`. */
  readonly level: string;
  readonly factions: readonly Faction[];
  readonly sort: RecipeSort;
}

export const RECIPE_SORTS = {
  level: "Level",
  name: "Name",
  itemLevel: "Item level",
  profession: "Profession",
} as const;
export type RecipeSort = keyof typeof RECIPE_SORTS;

export const RECIPE_FILTER_DEFAULTS: RecipeFilters = {
  query: "",
  professions: [],
  tiers: [],
  level: "all",
  factions: [],
  sort: "level",
};

const TIERS = ["Novice", "Professional"] as const;
export type MasteryTier = (typeof TIERS)[number] | "none";

export const MASTERY_TIERS: readonly {
  readonly value: MasteryTier;
  readonly label: string;
  readonly title: string;
}[] = [
  { value: "Novice", label: "Novice", title: "Novice mastery, levels 1 to 50" },
  {
    value: "Professional",
    label: "Professional",
    title: "Professional mastery, levels 1 to 50 (51 to 100 in all)",
  },
  {
    value: "none",
    label: "No mastery",
    title: "Recipes no mastery level gates: transfers and Splendent upgrades",
  },
];

/** "Novice:10-19" for what a mastery of these levels opens. */
export const masteryBands = remembered((rows: readonly RecipeRow[]): readonly ChoiceGroup[] => {
  const bands = TIERS.map(tier => {
    const recipes = rows.map(recipeOf).filter(recipe => recipe.tier === tier);
    const levels = recipes.map(({ level }) => level ?? 0);
    return { label: tier, choices: bandChoices(tier, tier, levels, bandsByTens) };
  });
  return [
    { choices: [{ value: "all", label: "Any level" }] },
    ...bands.filter(({ choices }) => choices.length > 0),
  ];
});

type Compare = (one: RecipeRow, other: RecipeRow) => number;

const byName: Compare = (a, b) => compareText(nameOf(a), nameOf(b)) || a.id - b.id;
const byProfession: Compare = (a, b) => professionRank(a) - professionRank(b);
const byMastery: Compare = (a, b) => masteryOf(a) - masteryOf(b);

const pickRecipes = rowPicker<RecipeRow, RecipeSort>({
  texts: row => [
    nameOf(row),
    ...row.variants.flatMap(({ materials }) => materials.map(({ item }) => item.name)),
  ],
  ids: ({ variants }) => variants.flatMap(({ recipe, product }) => [recipe.id, product.id]),
  search: { inOneText: true, ids: "also" },
  orders: {
    level: (a, b) => byMastery(b, a) || byProfession(a, b) || byName(a, b),
    name: byName,
    itemLevel: (a, b) =>
      productOf(b).itemLevel - productOf(a).itemLevel ||
      gradeRank(productOf(a).gradeName) - gradeRank(productOf(b).gradeName) ||
      byName(a, b),
    profession: (a, b) => byProfession(a, b) || byMastery(a, b) || byName(a, b),
  },
});

export function filterRecipes(
  rows: readonly RecipeRow[],
  { query, professions, tiers, level, factions, sort }: RecipeFilters,
): readonly RecipeRow[] {
  const isInBand = bandTest(level);
  return pickRecipes(rows, { query, sort }, row => {
    const recipe = recipeOf(row);
    return (
      allows(professions, recipe.profession) &&
      allows(tiers, recipe.tier ?? "none") &&
      isInBand(recipe) &&
      allowsAny(factions, row.factions)
    );
  });
}

function bandTest(choice: string): (recipe: RecipeRecord) => boolean {
  const band = readBand(choice, TIERS);
  if (!band || band.to === Number.POSITIVE_INFINITY) return () => true;
  return ({ tier, level }) =>
    tier === band.kind && level !== null && level >= band.from && level <= band.to;
}

const recipeOf = ({ variants }: RecipeRow) => variants[0].recipe;
const productOf = ({ variants }: RecipeRow) => variants[0].product;
const nameOf = (row: RecipeRow) => productOf(row).name;
/** Without mastery it comes before the lowest. */
const masteryOf = (row: RecipeRow) => recipeOf(row).mastery ?? -1;
const professionRank = (row: RecipeRow) => rankIn(PROFESSIONS, recipeOf(row).profession);
