import { useMemo, useState } from "react";
import type { RecipeBook } from "../../../../shared/database/recipes/recipe-book";
import {
  filterRecipes,
  isFiltered,
  MASTERY_TIERS,
  masteryBands,
  RECIPE_FILTER_DEFAULTS,
  RECIPE_SORTS,
  type RecipeFilters,
} from "../../../../shared/database/recipes/recipe-filters";
import { PROFESSIONS } from "../../../../shared/database/recipes/recipes";
import { FACTIONS } from "../../../../shared/database/words/factions";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/number-words";
import { DbChip } from "../../../controls/DbChip";
import { ListBox } from "../../../controls/ListBox";
import { SearchBox } from "../../../controls/SearchBox";
import { useDatabaseCredit } from "../kit/credit";
import { ChipGroup, ChipRow, ChoiceChips, Filters, FilterTools, SortBox } from "../kit/Filters";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { CraftingCalculator } from "./CraftingCalculator";
import { RecipeHead, RecipeListRow } from "./RecipeListRow";
import { useItemDrops } from "./use-item-drops";
import { useRecipeBook } from "./use-recipe-book";

const RECIPES_CREDIT = sourceNote(
  "The recipes of the game’s Global client",
  "your prices stay on this PC",
);
const memory = filterMemory<RecipeFilters>(RECIPE_FILTER_DEFAULTS, "sort");

export function RecipesView(props: SectionProps) {
  useDatabaseCredit(RECIPES_CREDIT);
  const book = useRecipeBook();
  if (book === "failed") return <NotReadMessage title="Recipes" what="recipe list" />;
  return book && <Recipes book={book} {...props} />;
}

function Recipes({ book, index, ...saved }: SectionProps & { readonly book: RecipeBook }) {
  const { filters, change, clear } = useSectionFilters(memory);
  const [pickedId, setPickedId] = useState<number | null>(null);
  const { rows, recipes } = book;
  const picked = rows.find(({ id }) => id === pickedId);
  const shown = useMemo(() => filterRecipes(rows, filters), [rows, filters]);
  const dropsOf = useItemDrops(index);

  return (
    <>
      <Filters>
        <FilterTools onClear={isFiltered(filters) && clear}>
          <SearchBox
            value={filters.query}
            onSearch={query => change({ query })}
            placeholder="Search a product or a material"
            label="Search recipes"
            width={280}
          />
          <ListBox
            label="Level"
            value={filters.level}
            groups={masteryBands(rows)}
            onChange={level => change({ level })}
            width={196}
          />
          <SortBox
            sorts={RECIPE_SORTS}
            value={filters.sort}
            onChange={sort => change({ sort })}
            width={196}
          />
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Profession">
            <DbChip
              on={filters.professions.length === 0}
              title="Every profession’s recipes"
              onClick={() => change({ professions: [] })}
            >
              All professions
            </DbChip>
            <ChoiceChips
              choices={PROFESSIONS.map(value => ({ value, label: value }))}
              chosen={filters.professions}
              onChange={professions => change({ professions })}
            />
          </ChipGroup>
        </ChipRow>
        <ChipRow>
          <ChipGroup label="Mastery" caption="Mastery">
            <ChoiceChips
              choices={MASTERY_TIERS}
              chosen={filters.tiers}
              onChange={tiers => change({ tiers })}
            />
          </ChipGroup>
          <ChipGroup label="Faction" caption="Faction">
            <ChoiceChips
              choices={FACTIONS.map(value => ({
                value,
                label: value,
                title: `The recipes an ${value} character learns`,
              }))}
              chosen={filters.factions}
              onChange={factions => change({ factions })}
            />
          </ChipGroup>
        </ChipRow>
      </Filters>
      <SectionMain
        drawer={
          picked && (
            <CraftingCalculator
              key={picked.id}
              row={picked}
              preferred={filters.factions}
              book={book}
              index={index}
              onClose={() => setPickedId(null)}
              {...saved}
            />
          )
        }
      >
        <CountLine
          count={countText(shown.length, rows.length, "recipe", "recipes")}
          title={`${numberText(recipes)} recipes in all: one an Elyos and an Asmodian character share is one row`}
        >
          Click a recipe for its crafting calculator
        </CountLine>
        <VirtualTable
          className="db-recipes"
          rows={shown}
          rowKey={({ id }) => id}
          label="Recipes"
          head={<RecipeHead sort={filters.sort} />}
          row={row => (
            <RecipeListRow
              row={row}
              factions={filters.factions}
              dropsOf={dropsOf}
              isPicked={row === picked}
              onPick={() => setPickedId(row === picked ? null : row.id)}
            />
          )}
          empty="No recipe matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
