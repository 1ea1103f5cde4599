import icons from "#data/map-icons/icons.json";
import type { ItemKind } from "./kinds";

/** Which picture each kind of marker shows. The files are pictures of the map icon host. */
export interface MapIcons {
  /** For whoever maintains the file, as are the pictures' size, their origin and when they were fetched. */
  readonly note?: string;
  readonly size?: number;
  readonly pulled?: string;
  readonly pictures?: Readonly<Record<string, object>>;
  readonly kinds: Readonly<Record<ItemKind, KindIcons>>;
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
  /** A kibelisk that isn't bound yet, by faction. No page shows it. */
  readonly unbound?: Readonly<Record<string, string>>;
  /** The closest picture there is, not one of the kind's own. */
  readonly standIn?: true;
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

/** A family's materials in the order of their layers. */
export function materialsOf(family: GatheringFamily): string[] {
  return [...family.materials].sort((a, b) => a.localeCompare(b));
}
