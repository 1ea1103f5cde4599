import "./ItemWords.css";
import { slotText } from "../../../shared/database/items/item-words";
import type { ItemRecord } from "../../../shared/database/items/items";
import { publisherPictureUrl } from "../../../shared/database/pictures";
import { DbPicture } from "../../database/DbPicture";

interface ItemWordsProps {
  readonly item: ItemRecord;
  /** Shown from 1 on. */
  readonly enchant?: number;
  /** Of its picture, in pixels. */
  readonly size: number;
}

/** An item with its picture, its name in its grade's colour, its slot and its grade. */
export function ItemWords({ item, enchant = 0, size }: ItemWordsProps) {
  const { icon, name, grade, gradeName } = item;
  return (
    <span className="item-words">
      <DbPicture src={publisherPictureUrl(icon)} size={size} letter={name} />
      <span data-grade={grade.toLowerCase()}>
        <b className="cut">
          {name}
          {enchant > 0 && ` +${enchant}`}
        </b>
        <small>
          {slotText(item)} · {gradeName}
        </small>
      </span>
    </span>
  );
}
