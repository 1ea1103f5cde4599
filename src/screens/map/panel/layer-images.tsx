import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { MAP_ICONS } from "../../../../shared/map/icons";
import type { LayerGroup, MapLayer } from "../../../../shared/map/layers";
import type { ZoneGroup } from "../../../../shared/map/map-zone";
import { layerPicture } from "../../../../shared/map/pictures";
import { toPictureScheme } from "../../../../shared/pictures";
import { usePicture } from "../../../use-picture";
import { MarkerImage } from "../MarkerImage";

interface LayerImageProps {
  readonly layer: Pick<MapLayer, "kind" | "family" | "genus" | "itemIcon">;
  /** Whose land the zone is: some pictures differ by it. */
  readonly faction: ZoneGroup;
}

/** A material has the picture of its item, any other layer that of its markers. */
export function LayerImage({ layer, faction }: LayerImageProps) {
  const address = publisherPictureUrl(layer.itemIcon);
  const item = usePicture(address && toPictureScheme(address));
  return item ? (
    <img {...item} alt="" loading="lazy" draggable={false} />
  ) : (
    <MarkerImage picture={layerPicture(MAP_ICONS, layer, faction)} />
  );
}

interface GroupImageProps extends Pick<LayerImageProps, "faction"> {
  readonly group: LayerGroup;
}

export function GroupImage({ group, faction }: GroupImageProps) {
  const [first] = group.layers;
  if (!first) return null;
  // The first family's picture says more than that of its first material.
  const { kind, family, genus } = first;
  return <LayerImage layer={{ kind, family, genus }} faction={faction} />;
}
