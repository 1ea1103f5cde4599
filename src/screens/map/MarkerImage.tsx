import type { MarkerPicture } from "../../../shared/map/pictures";
import { mapIconUrl } from "../../../shared/pictures";
import { Icon } from "../../controls/Icon";
import { type IconName, mapIconPaths } from "../../controls/icon-paths";

/** The picture of a marker or a layer, wherever it stands beside words. */
export function MarkerImage({ picture }: { readonly picture: MarkerPicture }) {
  if ("file" in picture) return <img src={mapIconUrl(picture.file)} alt="" draggable={false} />;
  const isKnown = Object.hasOwn(mapIconPaths, picture.mark);
  return <Icon name={isKnown ? (picture.mark as IconName) : "pet"} />;
}
