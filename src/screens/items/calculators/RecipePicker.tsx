import { useEffect, useLayoutEffect, useMemo, useRef } from "react";
import { queryWords } from "../../../../shared/database/list/search";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import {
  pickVariant,
  type RecipeBook,
  type RecipeRow,
} from "../../../../shared/database/recipes/recipe-book";
import {
  filterRecipes,
  RECIPE_FILTER_DEFAULTS,
} from "../../../../shared/database/recipes/recipe-filters";
import { masteryText } from "../../../../shared/database/recipes/recipe-words";
import { joined } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { firstPress } from "../../../controls/first-press";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { ListItemCard } from "../../../database/ListItemCard";
import { dbLink } from "../../../database/links";
import { DropsFrom } from "../drops/DropsFrom";
import { GoLink } from "../GoLink";
import { PieceName } from "../items/PieceName";
import { FilterSearch } from "../kit/Filters";
import { NotReadMessage } from "../kit/NotReadMessage";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import type { Picked } from "../kit/use-picked";
import { useItemDrops } from "../recipes/use-item-drops";

const memory = filterMemory({ query: "" });

interface RecipePickerProps extends Pick<Picked<RecipeRow>, "picking"> {
  readonly book: RecipeBook | "failed" | null;
  readonly index: ItemIndex;
}

/** Finds the recipe that the crafting calculator opens with. */
export function RecipePicker({ book, ...picks }: RecipePickerProps) {
  const { filters, field } = useSectionFilters(memory);
  return (
    <section className="db-picker" aria-label="Crafting calculator">
      <h2>Crafting calculator</h2>
      {book === "failed" ? (
        <NotReadMessage what="recipes" />
      ) : (
        <>
          <FilterSearch
            {...field("query")}
            placeholder="Search a product or a material"
            label="Search recipes for the crafting calculator"
            width={300}
          />
          {book ? (
            <Picks rows={book.rows} query={filters.query} {...picks} />
          ) : (
            <p role="status">Reading the recipes</p>
          )}
        </>
      )}
      <GoLink to={dbLink("recipes")}>Every recipe with its filters on Recipes ›</GoLink>
    </section>
  );
}

const PICKS_SHOWN = 14;

interface PicksProps extends Omit<RecipePickerProps, "book"> {
  readonly rows: readonly RecipeRow[];
  readonly query: string;
}

function Picks({ rows, query, index, picking }: PicksProps) {
  const found = useMemo(
    () => filterRecipes(rows, { ...RECIPE_FILTER_DEFAULTS, query }),
    [rows, query],
  );
  const more = found.length - PICKS_SHOWN;
  const list = useRef<HTMLUListElement>(null);
  useEffect(() => oneStop(list.current), []);
  const keptScroll = useKeptScroll("Recipe picks", query);
  useLayoutEffect(() => keptScroll(list.current), [keptScroll]);
  return (
    <>
      <p role="status">
        {queryWords(query) === null
          ? `${numberText(rows.length)} recipes: type two letters of a product or a material, or pick one of the highest below`
          : `${numberText(found.length)} ${found.length === 1 ? "recipe matches" : "recipes match"}`}
      </p>
      <ul ref={list} aria-label="Recipes">
        {found.slice(0, PICKS_SHOWN).map(row => (
          <Pick key={row.id} row={row} index={index} {...picking(row)} />
        ))}
      </ul>
      {more > 0 && <p>and {numberText(more)} more: narrow the search</p>}
    </>
  );
}

interface PickProps {
  readonly row: RecipeRow;
  readonly index: ItemIndex;
  readonly isPicked: boolean;
  readonly onPick: () => void;
}

function Pick({ row, index, isPicked, onPick }: PickProps) {
  const dropsOf = useItemDrops(index);
  const { product, recipe } = pickVariant(row, []);
  return (
    <li>
      <HoverCard
        className="db-pick"
        card={() => (
          <ListItemCard
            item={product}
            hint="Click for its crafting calculator"
            drops={<DropsFrom drops={dropsOf(product)} max={4} />}
          />
        )}
      >
        <button
          type="button"
          className="db-thing"
          aria-pressed={isPicked}
          // A double click opens the calculator, and doesn't close it again.
          onClick={firstPress(onPick)}
        >
          <DbPicture src={publisherPictureUrl(product.icon)} size={30} letter={product.name} />
          <b className="cut" data-grade={product.grade.toLowerCase()}>
            <PieceName item={product} />
          </b>
          <span className="db-about">{joined(recipe.profession, masteryText(recipe))}</span>
        </button>
      </HoverCard>
    </li>
  );
}
