import type { KindIcons, MapIcons } from "./icons";
import type { MapItem } from "./items";
import type { MapLayer } from "./layers";
import type { ZoneGroup } from "./map-zone";

/** What stands on a marker or a layer's button. */
export type MarkerPicture =
  /** A picture of the map icon host. */
  | { readonly file: string }
  /** One of the icons that the program draws itself. */
  | { readonly mark: string };

export interface PictureState {
  readonly done?: boolean;
  /** A boss that isn't there now. */
  readonly down?: boolean;
  readonly temporary?: boolean;
}

const UNKNOWN: MarkerPicture = { mark: "pet" };

export function markerPicture(
  icons: MapIcons,
  item: MapItem,
  faction: ZoneGroup,
  { done, down, temporary }: PictureState = {},
): MarkerPicture {
  const kind = icons.kinds[item.kind];
  if (temporary && kind.variants?.temporary) return { file: kind.variants.temporary };
  if (done && kind.done) return { file: kind.done };
  if (down && kind.down) return { file: kind.down };
  return pictureOf(kind, variantOf(item, kind.by, faction));
}

/** What stands on the button of a layer. */
export function layerPicture(
  icons: MapIcons,
  { kind, family, genus }: Pick<MapLayer, "kind" | "family" | "genus">,
  faction: ZoneGroup,
): MarkerPicture {
  const icon = family && icons.families[family]?.icon;
  if (icon) return { file: icon };
  const entry = icons.kinds[kind];
  return pictureOf(entry, entry.by === "faction" ? faction : genus);
}

function pictureOf(kind: KindIcons, variant = ""): MarkerPicture {
  const mark = kind.marks?.[variant] ?? (kind.icon ? undefined : kind.mark);
  if (mark) return { mark };
  const file = kind.variants?.[variant] ?? kind.icon;
  return file ? { file } : UNKNOWN;
}

/** The fact that picks one of a kind's pictures. */
function variantOf(item: MapItem, by: KindIcons["by"], faction: ZoneGroup): string | undefined {
  if (by === "faction") return faction;
  switch (item.kind) {
    case "dungeon":
    case "quest":
      return item.facts.type;
    case "gather":
      return item.facts.family;
    case "pets":
      return item.facts.pet.category;
  }
}
