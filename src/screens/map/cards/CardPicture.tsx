/*
 * Chooses the picture at the head of a card. portraitUrl looks for a portrait address by kind,
 * usePicture turns it into image props, and as long as that gives nothing the map marker's own
 * picture stands in. CardIcon is exported as well, for lists that want the marker's picture
 * without trying for a portrait.
 */
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { MAP_ICONS } from "../../../../shared/map/icons";
import { isPinItem, type MapItem } from "../../../../shared/map/items";
import type { MapZone } from "../../../../shared/map/map-zone";
import { markerPicture } from "../../../../shared/map/pictures";
import { monsterIconUrl, toPictureScheme } from "../../../../shared/pictures";
import { usePicture } from "../../../use-picture";
import { MarkerImage } from "../MarkerImage";

interface CardPictureProps {
  readonly item: MapItem;
  readonly zone: MapZone;
}

/** The thing's own portrait on a plate; the marker's picture where there is none. */
export function CardPicture({ item, zone }: CardPictureProps) {
  const address = portraitUrl(item);
  // The hook must run on every render, so a missing address goes through it as null instead of
  // being returned on early.
  const portrait = usePicture(address && toPictureScheme(address));
  return portrait ? (
    <span className="mc-pic mc-portrait">
      <img {...portrait} alt="" draggable={false} />
    </span>
  ) : (
    <CardIcon item={item} zone={zone} />
  );
}

/** The marker's picture on a plate. */
export function CardIcon({ item, zone }: CardPictureProps) {
  // Only pins have the temporary flag; for a row this is plain false.
  const temporary = isPinItem(item) && item.temporary;
  return (
    <span className="mc-pic">
      <MarkerImage picture={markerPicture(MAP_ICONS, item, zone.group, { temporary })} />
    </span>
  );
}

/**
 * Null means no portrait to try. Bosses and elites need a linked monster, and a material absent
 * from MAP_ICONS passes undefined on to publisherPictureUrl instead of throwing.
 */
function portraitUrl(item: MapItem): string | null {
  switch (item.kind) {
    case "fieldBoss":
    case "abyssBoss":
    case "elite":
      return item.links.monster ? monsterIconUrl(item.links.monster) : null;
    case "gather":
      return publisherPictureUrl(MAP_ICONS.materials[item.facts.material]?.icon);
    case "pets":
      return publisherPictureUrl(item.facts.pet.icon);
    default:
      return null;
  }
}
