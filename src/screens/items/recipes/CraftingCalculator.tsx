import { useMemo, useState } from "react";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { sumCost } from "../../../../shared/database/recipes/craft-cost";
import { planCrafts } from "../../../../shared/database/recipes/craft-plan";
import { costNote, procEndText } from "../../../../shared/database/recipes/craft-words";
import { kinahText } from "../../../../shared/database/recipes/kinah";
import {
  pickVariant,
  type RecipeBook,
  type RecipeRow,
} from "../../../../shared/database/recipes/recipe-book";
import { masteryText } from "../../../../shared/database/recipes/recipe-words";
import type { Faction } from "../../../../shared/database/words/factions";
import { joined } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { DbChip } from "../../../controls/DbChip";
import { HoverCard } from "../../../controls/HoverCard";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { DbDrawer } from "../kit/DbDrawer";
import { ChipGroup } from "../kit/Filters";
import type { SectionProps } from "../section-props";
import { CraftsField } from "./CraftsField";
import { MaterialLine } from "./MaterialLine";
import { useItemDrops } from "./use-item-drops";
import { usePriceFields } from "./use-price-fields";
import "./calculator.css";

interface CraftingCalculatorProps extends SectionProps {
  readonly row: RecipeRow;
  /** Those that the list is filtered by: of two recipes it opens on theirs. */
  readonly preferred?: readonly Faction[];
  readonly book: RecipeBook;
  readonly onClose: () => void;
}

/** What a number of crafts takes, and what that costs at the player's own prices. Give it the row's id as its `key`. */
export function CraftingCalculator(props: CraftingCalculatorProps) {
  const { row, preferred = [], book, index, prices, patch, onClose } = props;
  const [variant, setVariant] = useState(() => pickVariant(row, preferred));
  const [crafts, setCrafts] = useState(1);
  /** The keys of the materials that are crafted and not bought. */
  const [opened, setOpened] = useState<ReadonlySet<string>>(() => new Set());
  function toggle(key: string) {
    const next = new Set(opened);
    if (!next.delete(key)) next.add(key);
    setOpened(next);
  }
  const plan = useMemo(
    () => planCrafts(book, variant, crafts, opened),
    [book, variant, crafts, opened],
  );
  const fields = usePriceFields({ index, prices, patch });
  const dropsOf = useItemDrops(index);
  const cost = sumCost(plan.leaves, fields.priceOf);

  const keptScroll = useKeptScroll("Materials", String(row.id));

  const { recipe, product } = variant;
  const { proc } = plan;
  return (
    <DbDrawer
      label={`${product.name}: crafting calculator`}
      className="db-calc"
      grade={product.grade}
      onClose={onClose}
      foot={
        <div className="db-calc-total" role="status">
          <span>Total</span>
          <b>{kinahText(cost.kinah)} Kinah</b>
          <p>{costNote(cost, crafts)}</p>
        </div>
      }
    >
      <CardHead
        pic={<DbPicture src={publisherPictureUrl(product.icon)} size={48} letter={product.name} />}
        name={product.name}
        grade={product.grade.toLowerCase()}
        about={joined(recipe.profession, masteryText(recipe), recipe.faction)}
      />
      {row.variants.length > 1 && (
        <ChipGroup label="Faction" caption="Faction">
          {row.variants.map(other => (
            <DbChip key={other.recipe.id} on={other === variant} onClick={() => setVariant(other)}>
              {other.recipe.faction}
            </DbChip>
          ))}
        </ChipGroup>
      )}
      <div className="db-calc-row">
        <span>Crafts</span>
        <CraftsField crafts={crafts} onChange={setCrafts} />
        <span>Makes</span>
        <b>{numberText(plan.makes)}</b>
      </div>
      {proc && (
        <p>
          Each craft has a {proc.chance}% chance to make{" "}
          <HoverCard
            className="db-calc-proc"
            tabIndex={0}
            data-grade={proc.item.grade.toLowerCase()}
            card={() => <ListItemCard item={proc.item} />}
          >
            <b>{proc.item.name}</b>
          </HoverCard>
          {procEndText(proc, crafts)}
        </p>
      )}
      <div className="db-calc-head" aria-hidden="true">
        <span>Materials</span>
        <span>Need</span>
        <span>Kinah each</span>
      </div>
      <ul ref={keptScroll} className="db-calc-lines" aria-label="Materials">
        {plan.lines.map((line, place) => (
          <MaterialLine
            // biome-ignore lint/suspicious/noArrayIndexKey: a material may stand there twice.
            key={`${place} ${line.key}`}
            line={line}
            drops={dropsOf(line.item)}
            fields={fields}
            onToggle={() => toggle(line.key)}
          />
        ))}
      </ul>
    </DbDrawer>
  );
}
