import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { factionText } from "../../../../shared/database/words/factions";
import { gradeAttr } from "../../../../shared/database/words/grades";
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import { SHOP_KIND_LABELS, type ShopOffer } from "../../../../shared/database/world/shop-offers";
import { dbPictureUrl } from "../../../../shared/pictures";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList, CardPart, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { OfficialCardById } from "../OfficialCardById";
import { UnconfirmedLine } from "../Unconfirmed";
import { RewardPill } from "./RewardPill";

interface OfferProps {
  readonly offer: ShopOffer;
  readonly index: ItemIndex;
}

/** The official card of what is sold, if it is one thing that has one, with what the shop asks for it. */
export function ShopLineCard({ offer, index }: OfferProps) {
  const { id, name, grade, gradeName, kind, holds } = offer;
  const label = SHOP_KIND_LABELS[kind];
  const source = cardSource(
    kind === "store" ? "From NC’s product notice" : "As the community reads the Global client",
  );
  if (id !== null && holds.length <= 1) {
    return (
      <OfficialCardById
        id={id}
        name={name}
        grade={grade}
        gradeName={gradeName}
        icon={iconOf(offer, index)}
        about={label}
        hint={source}
      >
        <OfferFacts offer={offer} index={index} />
      </OfficialCardById>
    );
  }
  return (
    <>
      <CardHead
        pic={<OfferPicture offer={offer} index={index} size={44} />}
        name={name}
        grade={gradeAttr(grade)}
        about={joined(gradeName, label)}
      />
      <OfferFacts offer={offer} index={index} />
      <CardHint>{source}</CardHint>
    </>
  );
}

function OfferFacts({ offer, index }: OfferProps) {
  const { shop, shelf, cost, count, limit, when, faction, classes, holds, notes } = offer;
  return (
    <>
      <FactRows
        rows={[
          ["Shop", joined(shop, shelf)],
          ["Price", cost],
          ["A purchase", count > 1 && `× ${count}`],
          ["Limit", limit],
          ["Sold", when],
          ["Faction", factionText(faction)],
          ["Classes", classes.join(", ")],
        ]}
      />
      {holds.length > 1 && (
        <CardPart title="Holds">
          <div className="db-pills">
            {holds.map((held, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a product may hold a thing twice.
              <RewardPill key={place} r={held} index={index} still />
            ))}
          </div>
        </CardPart>
      )}
      <CardList title="Notes" lines={notes} />
      {offer.unconfirmed && <UnconfirmedLine why={offer.unconfirmed} />}
    </>
  );
}

interface OfferPictureProps extends OfferProps {
  readonly size: number;
}

export function OfferPicture({ offer, index, size }: OfferPictureProps) {
  const { pic, name } = offer;
  const src = pic ? dbPictureUrl(pic) : publisherPictureUrl(iconOf(offer, index));
  return <DbPicture src={src} size={size} letter={name} />;
}

/** What the item index holds has its picture there. */
function iconOf({ icon, item }: ShopOffer, { byId }: ItemIndex) {
  return icon ?? (item === undefined ? undefined : byId.get(item)?.icon);
}
