import {
  gatherKindText,
  gatherSpotsText,
  NO_SPOT,
} from "../../../../shared/database/gathering/gather-words";
import { type GatherRecord, markersOf } from "../../../../shared/database/gathering/gathering";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { joined } from "../../../../shared/database/words/words";
import { shortZoneName, zoneName } from "../../../../shared/database/words/zone-names";
import { dbPictureUrl } from "../../../../shared/pictures";
import { numberText } from "../../../../shared/words/numbers";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { mapKindLink } from "../../../database/links";
import { GoLink } from "../GoLink";
import { ItemPill } from "../ItemPill";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { TextCell } from "../kit/TextCell";
import { UnconfirmedBadge } from "../Unconfirmed";
import { GatherCard } from "./GatherCard";

interface GatherRowProps {
  readonly material: GatherRecord;
  readonly index: ItemIndex;
}

export function GatherRow({ material, index }: GatherRowProps) {
  const { name, kind, zones, pic, unconfirmed } = material;
  const item = material.item === null ? undefined : index.byId.get(material.item);
  const markers = markersOf(material);
  const src = pic ? dbPictureUrl(pic) : publisherPictureUrl(item?.icon);
  return (
    <DbRow isDim={unconfirmed !== undefined}>
      <RowName
        card={() => <GatherCard material={material} src={src} itemName={item?.name} />}
        picture={<DbPicture src={src} size={34} letter={name} />}
        name={name}
        about={gatherSpotsText(material)}
        tags={unconfirmed && <UnconfirmedBadge why={unconfirmed} short />}
      />
      <TextCell text={gatherKindText(kind)} />
      {zones.length === 0 ? (
        <TextCell text={NO_SPOT} />
      ) : (
        <span className="db-pills">
          {zones.map(({ zone, spots }) => (
            <GoLink
              key={zone}
              to={mapKindLink(markers, zone)}
              variant="pill"
              of={name}
              title={`${zoneName(zone)}: the map filtered to ${markers === "trace" ? "Empyrean traces" : "gathering"}`}
            >
              {joined(shortZoneName(zone), numberText(spots))}
            </GoLink>
          ))}
        </span>
      )}
      {item ? (
        <span className="db-pills">
          <ItemPill index={index} id={item.id} name={item.name} />
        </span>
      ) : (
        <TextCell text="Not in the item list" />
      )}
    </DbRow>
  );
}
