import type { DropSource } from "../../../../shared/database/drops/drops";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import type { CraftLine } from "../../../../shared/database/recipes/craft-plan";
import { craftLineText } from "../../../../shared/database/recipes/craft-words";
import { numberText } from "../../../../shared/words/numbers";
import { HoverCard } from "../../../controls/HoverCard";
import { Icon } from "../../../controls/Icon";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { DropsFrom } from "../drops/DropsFrom";
import { DropTagRow } from "../drops/DropTagRow";
import type { PriceFields } from "./use-price-fields";

interface MaterialLineProps {
  readonly line: CraftLine;
  readonly drops: readonly DropSource[];
  readonly fields: PriceFields;
  readonly onToggle: () => void;
}

/** A material of the plan: how much of it, and what one costs or what it is made of. */
export function MaterialLine({ line, drops, fields, onToggle }: MaterialLineProps) {
  const { item, need, depth, maker, crafts } = line;
  const isOpen = crafts > 0;
  const text = craftLineText(line, isOpen ? null : fields.priceOf(line));
  return (
    <li className="db-calc-line" data-depth={depth} data-open={isOpen || undefined}>
      {maker ? (
        <button
          type="button"
          className="db-calc-toggle"
          aria-expanded={isOpen}
          aria-label={isOpen ? `Buy ${item.name} instead` : `Craft ${item.name} from its recipe`}
          title={isOpen ? "Buy it instead" : "Craft it from its recipe"}
          onClick={onToggle}
        >
          <Icon name="chevron" />
        </button>
      ) : (
        <span />
      )}
      <HoverCard
        className="db-calc-thing"
        tabIndex={0}
        data-grade={item.grade.toLowerCase()}
        card={() => <ListItemCard item={item} drops={<DropsFrom drops={drops} max={4} />} />}
      >
        <DbPicture src={publisherPictureUrl(item.icon)} size={28} letter={item.name} />
        <b className="cut">{item.name}</b>
        <span className="db-calc-need">{numberText(need)}</span>
        <span className="db-about">
          {text}
          {drops.length > 0 && <DropTagRow drops={drops} max={1} more={false} />}
        </span>
      </HoverCard>
      {isOpen ? (
        <span className="db-calc-need">Crafted</span>
      ) : (
        <input
          type="text"
          inputMode="numeric"
          placeholder="Price"
          aria-label={`${item.name}: Kinah for one`}
          aria-invalid={fields.isBad(line) || undefined}
          title={fields.isBad(line) ? "Type whole Kinah, as 12,500" : undefined}
          spellCheck={false}
          value={fields.textOf(line)}
          onChange={event => fields.type(line, event.target.value)}
          onBlur={() => fields.save(line)}
          onKeyDown={event => {
            if (event.key === "Enter") event.currentTarget.blur();
            // It closes the drawer, and nobody leaves a field that has gone.
            if (event.key === "Escape") fields.save(line, true);
          }}
        />
      )}
    </li>
  );
}
