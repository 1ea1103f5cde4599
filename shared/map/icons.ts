import icons from "#data/map-icons/icons.json";
import { type LayerKey, MAP_KINDS, type MapKind } from "./layers";

/** Which picture each kind of marker shows. The files are pictures of the map icon host. */
export interface MapIcons {
  readonly kinds: Readonly<Partial<Record<MapKind | "pin", KindIcons>>>;
  /** The gathering families, in their order. */
  readonly families: Readonly<Record<string, GatheringFamily>>;
  readonly materials: Readonly<Record<string, GatheredMaterial>>;
}

export interface KindIcons {
  readonly icon?: string;
  /** The fact of a marker that picks one of `variants` or `marks`. */
  readonly by?: "faction" | "type" | "family" | "category";
  readonly variants?: Readonly<Record<string, string>>;
  /** Own drawn marks instead of pictures, by the same fact. */
  readonly marks?: Readonly<Record<string, string>>;
  readonly mark?: string;
  readonly done?: string;
  readonly down?: string;
}

export interface GatheringFamily {
  readonly name: string;
  readonly icon: string;
  readonly materials: readonly string[];
}

export interface GatheredMaterial {
  readonly item: number;
  readonly family: string;
  /** Path of the item's picture on the publisher's asset host. */
  readonly icon: string;
}

export const MAP_ICONS = icons as MapIcons;

/** Every layer that can be switched on, in the one order in which lists of layers are kept. */
export const LAYERS: readonly LayerKey[] = mapLayerKeys(MAP_ICONS);

function mapLayerKeys({ families, kinds }: MapIcons): LayerKey[] {
  const wholeKinds = MAP_KINDS.filter(kind => !["gather", "pets", "quest"].includes(kind));
  const materials = Object.values(families).flatMap(materialsOf);
  const genera = Object.keys(kinds.pets?.marks ?? {});
  return [
    ...wholeKinds,
    ...materials.map(material => `gather:${material}`),
    ...genera.map(genus => `pets:${genus}`),
    "quest",
    "pin",
  ];
}

/** A family's materials in the order of their layers. */
export function materialsOf(family: GatheringFamily): string[] {
  return [...family.materials].sort((a, b) => a.localeCompare(b));
}
