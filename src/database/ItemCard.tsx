import type { ReactNode } from "react";
import { type CardSet, cardStatus, itemCardModel } from "../../shared/database/items/item-card";
import type { ItemRecord } from "../../shared/database/items/items";
import { publisherPictureUrl } from "../../shared/database/pictures";
import { joined } from "../../shared/database/words/words";
import type { Answer, FullItem } from "../../shared/lookup/types";
import { CardHead } from "../controls/CardHead";
import { findArcanaSet } from "./arcana-sets";
import { CardHint, CardPart } from "./CardParts";
import { DbPicture } from "./DbPicture";
import { SetBonuses } from "./SetBonuses";
import { StatPart } from "./StatPart";
import "./cards.css";

export interface ItemCardProps {
  readonly item: ItemRecord;
  /** The official card at the level that was asked; null until it is there. */
  readonly answer: Answer<FullItem> | null;
  readonly asked: number;
  /** An official card that stays on view while there is no other. */
  readonly shown?: FullItem | null;
  /** All that the card speaks for, the item among them. */
  readonly copies?: readonly ItemRecord[];
  /** Below the head. */
  readonly under?: ReactNode;
  readonly drops?: ReactNode;
  readonly hint?: string;
}

/** All that is known of an item, in hover cards and drawers alike: the official card, joined with the list's record. */
export function ItemCard(props: ItemCardProps) {
  const { item, answer, asked, shown = null, copies, under, drops, hint } = props;
  const card = answer?.ok ? answer.data : shown;
  const model = itemCardModel(item, card, findArcanaSet(item.set), copies);
  const status = cardStatus(answer, asked, card?.enchant ?? null);
  return (
    <div className="db-item-card" aria-busy={!answer && shown !== null}>
      <CardHead
        pic={<DbPicture src={publisherPictureUrl(item.icon)} size={48} letter={item.name} />}
        name={model.name}
        grade={(card?.grade ?? item.grade).toLowerCase()}
        about={model.about}
      />
      {under}
      {model.facts && <p>{model.facts}</p>}
      <StatPart title="Stats" stats={model.stats} />
      <StatPart title={model.imprint.title} stats={model.imprint.rows} />
      {model.desc && <p>{model.desc}</p>}
      {model.set && <SetPart set={model.set} />}
      {model.slots && <p>{model.slots}</p>}
      <p className="db-muted">{model.origin}</p>
      {drops}
      {status && <p className="db-muted db-card-status">{status}</p>}
      {hint && <CardHint>{hint}</CardHint>}
    </div>
  );
}

function SetPart({ set: { name, pieces, bonuses } }: { readonly set: CardSet }) {
  return (
    <CardPart title={`Set · ${name}`}>
      <SetBonuses bonuses={bonuses} />
      {pieces.length > 0 && (
        <p className="db-muted">{joined(...pieces.map(piece => piece.name))}</p>
      )}
    </CardPart>
  );
}
