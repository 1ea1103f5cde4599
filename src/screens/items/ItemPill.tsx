import type { ReactNode } from "react";
import { copyName } from "../../../shared/database/items/item-words";
import { publisherPictureUrl } from "../../../shared/database/pictures";
import { dbPictureUrl } from "../../../shared/pictures";
import { numberText } from "../../../shared/words/numbers";
import { CardHead } from "../../controls/CardHead";
import { CardHint } from "../../database/CardParts";
import { DbPicture } from "../../database/DbPicture";
import type { ItemIndex } from "../../database/item-index";
import { ListItemCard } from "../../database/ListItemCard";
import { OfficialCardById } from "./OfficialCardById";
import { Pill } from "./Pill";

export interface ItemPillProps {
  readonly index: ItemIndex;
  readonly id?: number;
  /** For an item that the index lacks. */
  readonly name: string;
  /** Path of its picture on the publisher's asset host, for the same. */
  readonly icon?: string | null;
  /** A picture of the database's own, which wins. */
  readonly pic?: string;
  readonly count?: number;
  /** In place of the count: a chance, as "3.20 %". */
  readonly words?: ReactNode;
  /** Without a card of its own: inside another card. */
  readonly still?: boolean;
}

/** A small item, with its card for the pointer and the keyboard. */
export function ItemPill(props: ItemPillProps) {
  const { index, id, name, icon, pic, count = 1, still = false } = props;
  const item = id === undefined ? undefined : index.byId.get(id);
  const src = pic ? dbPictureUrl(pic) : publisherPictureUrl(item?.icon ?? icon);
  const times = count > 1 ? `× ${numberText(count)}` : null;
  const words = props.words ?? times;
  function card() {
    if (item) return <ListItemCard item={item} />;
    if (id !== undefined) {
      return (
        <OfficialCardById id={id} name={name} icon={icon}>
          {times && <p>{times}</p>}
        </OfficialCardById>
      );
    }
    return (
      <>
        <CardHead pic={<DbPicture src={src} size={40} letter={name} />} name={name} about={times} />
        <CardHint>No item card is known for this name.</CardHint>
      </>
    );
  }
  return (
    <Pill grade={item?.grade} card={still ? null : card}>
      <DbPicture src={src} size={18} letter={item?.name ?? name} />
      <span>{item ? copyName(item) : name}</span>
      {words && <small>{words}</small>}
    </Pill>
  );
}
