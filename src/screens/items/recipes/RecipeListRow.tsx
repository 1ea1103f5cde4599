import { memo } from "react";
import type { DropSource } from "../../../../shared/database/drops/drops";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { pickVariant, type RecipeRow } from "../../../../shared/database/recipes/recipe-book";
import type { RecipeFilters, RecipeSort } from "../../../../shared/database/recipes/recipe-filters";
import type { CraftMaterial } from "../../../../shared/database/recipes/recipe-variants";
import { masteryText, recipeLine } from "../../../../shared/database/recipes/recipe-words";
import type { Faction } from "../../../../shared/database/words/factions";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { DropsFrom } from "../drops/DropsFrom";
import { PieceName } from "../items/PieceName";
import { CardStop } from "../kit/CardStop";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import "./recipes.css";

export function RecipeHead({ sort }: Pick<RecipeFilters, "sort">) {
  const sorted = (by: RecipeSort) => (sort === by ? "sorted" : "");
  return (
    <>
      <span className={sorted("name")}>Recipe</span>
      <span className={sorted("profession")}>Profession</span>
      <span className={sorted("level")}>Mastery</span>
      <span>Materials</span>
      <span>Makes</span>
    </>
  );
}

/** How many materials a row shows beside the calculator. */
const ROOM = 5;

interface RecipeListRowProps {
  readonly row: RecipeRow;
  /** Those that the player has chosen: of two recipes it shows theirs. */
  readonly factions: readonly Faction[];
  readonly dropsOf: (item: ItemRecord) => readonly DropSource[];
  readonly isPicked: boolean;
  readonly onPick: () => void;
}

/** A press draws those rows anew that it opens or closes. */
export const RecipeListRow = memo((props: RecipeListRowProps) => {
  const { row, factions, dropsOf, isPicked, onPick } = props;
  const variant = pickVariant(row, factions);
  const { recipe, product, materials, proc } = variant;
  return (
    <DbRow grade={product.grade} isPicked={isPicked} onPick={onPick}>
      <RowName
        card={() => <ListItemCard item={product} hint="Click for its crafting calculator" />}
        picture={
          <DbPicture src={publisherPictureUrl(product.icon)} size={36} letter={product.name} />
        }
        name={<PieceName item={product} />}
        grade={product.grade}
        marks={
          row.differ && <small title={differTitle(recipe.faction)}>×{row.variants.length}</small>
        }
        about={recipeLine(row, variant)}
      />
      <span>{recipe.profession}</span>
      <span className="db-recipe-mastery" data-none={recipe.tier === null || undefined}>
        {masteryText(recipe)}
      </span>
      <span className="db-materials" data-many={materials.length > ROOM || undefined}>
        {materials.map(({ item, count }) => (
          <CardStop
            key={item.id}
            className="db-material"
            card={() => (
              <ListItemCard item={item} drops={<DropsFrom drops={dropsOf(item)} max={4} />} />
            )}
          >
            <DbPicture src={publisherPictureUrl(item.icon)} size={30} letter={item.name} />
            <b>{count}</b>
          </CardStop>
        ))}
        {materials.length > ROOM && (
          <small title={materialsTitle(materials)}>+{materials.length - ROOM + 1}</small>
        )}
      </span>
      <span className="db-makes">
        <b>×{recipe.count}</b>
        {proc && (
          <CardStop className="db-proc" card={() => <ListItemCard item={proc.item} />}>
            <DbPicture
              src={publisherPictureUrl(proc.item.icon)}
              size={24}
              letter={proc.item.name}
            />
            {proc.chance}%
          </CardStop>
        )}
      </span>
    </DbRow>
  );
});

function differTitle(shown: Faction): string {
  return `The Elyos and the Asmodian recipe differ: each takes its own faction’s materials. Shown: the ${shown} one; the Faction chips pick yours.`;
}

function materialsTitle(materials: readonly CraftMaterial[]): string {
  return materials.map(({ item, count }) => `${count} × ${item.name}`).join(", ");
}
