import { memo } from "react";
import type { DropsOf } from "../../../../shared/database/drops/drops-index";
import { type CopyRow, statsDiffer } from "../../../../shared/database/items/item-copies";
import type { ItemFilters, ItemSort } from "../../../../shared/database/items/item-filters";
import { copiesTitle, itemAboutLine, slotText } from "../../../../shared/database/items/item-words";
import {
  type ItemRecord,
  SOURCE_KIND_LABELS,
  SOURCE_KINDS,
} from "../../../../shared/database/items/items";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { Later } from "../../../moments/Later";
import { DropsFrom } from "../drops/DropsFrom";
import { DropTagRow } from "../drops/DropTagRow";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { openingHint } from "./opening-hint";
import { PieceName } from "./PieceName";
import "./items.css";

export function ItemHead({ sort }: Pick<ItemFilters, "sort">) {
  const sorted = (by: ItemSort) => (sort === by ? "sorted" : "");
  return (
    <>
      <span className="db-item-heads">
        <span className={sorted("name")}>Item</span>
        <span>Slot</span>
      </span>
      <span className={`num ${sorted("level")}`}>Level</span>
      <span className={`num ${sorted("itemLevel")}`}>Item level</span>
      <span className="db-item-class">Class</span>
      <span>Source</span>
    </>
  );
}

interface ItemRowProps {
  readonly row: CopyRow;
  readonly dropsOf: DropsOf;
  readonly isPicked: boolean;
  readonly onPick: () => void;
}

/** A press draws those rows anew that it opens or closes. */
export const ItemRow = memo((props: ItemRowProps) => {
  const { row, dropsOf, isPicked, onPick } = props;
  const { item, items } = row;
  const drops = dropsOf(items.map(({ id }) => id));
  const tradable = items.every(copy => copy.tradable);
  const slot = slotText(item);
  return (
    <DbRow grade={item.grade} isPicked={isPicked} onPick={onPick}>
      <RowName
        className="db-item"
        card={() => (
          <ListItemCard
            item={item}
            copies={items}
            drops={<DropsFrom drops={drops} />}
            hint={openingHint(item)}
          />
        )}
        picture={<DbPicture src={publisherPictureUrl(item.icon)} size={36} letter={item.name} />}
        name={<PieceName item={item} />}
        grade={item.grade}
        marks={statsDiffer(items) && <small title={copiesTitle(items)}>×{items.length}</small>}
        about={
          <>
            <span>
              {itemAboutLine(item)}
              {tradable && <span className="db-item-trade">{"\u00a0· Tradable"}</span>}
            </span>
            {drops.length > 0 && (
              // They are measured: rows that a key leaps to show before that.
              <Later>
                <DropTagRow drops={drops} />
              </Later>
            )}
          </>
        }
      >
        {slot && (
          <span className="db-item-slot cut" title={slot}>
            {slot}
          </span>
        )}
      </RowName>
      <span className="num">{item.equipLevel}</span>
      <span className="num db-item-level">{item.itemLevel || "—"}</span>
      <ClassCell classes={item.classes} />
      <SourceTags items={items} />
    </DbRow>
  );
});

function ClassCell({ classes }: Pick<ItemRecord, "classes">) {
  const [first, ...others] = classes;
  return (
    <span className="db-item-class">
      {!first && "All classes"}
      {first && others.length === 0 && (
        <>
          <ClassEmblem name={first} size={20} />
          {first}
        </>
      )}
      {others.length > 0 &&
        classes.map(name => (
          <span key={name} role="img" aria-label={name} title={name}>
            <ClassEmblem name={name} size={20} />
          </span>
        ))}
    </span>
  );
}

function SourceTags({ items }: Pick<CopyRow, "items">) {
  const kinds = SOURCE_KINDS.filter(kind => items.some(copy => copy.sourceKinds.includes(kind)));
  const names = [...new Set(items.flatMap(({ sources }) => sources))].join(", ");
  return (
    <span className="db-item-sources" title={names || undefined}>
      {kinds.length === 0 && "—"}
      {kinds.map(kind => (
        <span key={kind} className="tag">
          {SOURCE_KIND_LABELS[kind]}
        </span>
      ))}
    </span>
  );
}
