import { type GatheringFamily, type MapIcons, materialsOf } from "./icons";
import { type ItemKind, MAP_KIND_PLURALS } from "./kinds";
import type { LayerKey, MapKind } from "./layers";

/** One of the side panel's foldable groups of layers. */
export interface LayerGroup {
  readonly id: string;
  readonly label: string;
  readonly runs: readonly LayerRun[];
  /** Those of its runs, in order. */
  readonly layers: readonly MapLayer[];
  /** Whether it counts what is done instead of what is shown. */
  readonly completable: boolean;
}

export interface LayerRun {
  /** Empty where the group has one run. */
  readonly label: string;
  /** The gathering family that the run holds. */
  readonly family?: string;
  readonly layers: readonly MapLayer[];
}

export interface MapLayer {
  readonly key: LayerKey;
  readonly label: string;
  readonly kind: ItemKind;
  readonly family?: string;
  /** Path of a material's picture on the publisher's asset host. */
  readonly itemIcon?: string;
  readonly genus?: string;
}

/** Together they hold every layer, in the one order of all layers. */
export function layerGroups(icons: MapIcons): LayerGroup[] {
  return [
    groupOfKinds("travel", "Travel", ["kibelisk", "rift", "dungeon", "village"]),
    groupOfKinds("bosses", "Bosses", ["fieldBoss", "abyssBoss", "elite"]),
    { ...groupOfKinds("collectibles", "Collectibles", ["cube", "trace"]), completable: true },
    {
      ...groupOfKinds("exploration", "Exploration", ["seal", "stronghold", "battlefield"]),
      completable: true,
    },
    group(
      "gathering",
      "Gathering",
      Object.entries(icons.families).map(([key, family]) => familyRun(key, family, icons)),
    ),
    group("pets", "Pets", [
      { label: "", layers: Object.keys(icons.kinds.pets?.marks ?? {}).map(genusLayer) },
    ]),
    groupOfKinds("quests", "Quests", ["quest"]),
    groupOfKinds("pins", "My pins", ["pin"]),
  ];
}

/** The layer of a kind that isn't divided further. */
function layerOfKind(kind: ItemKind): MapLayer {
  return { key: kind, label: MAP_KIND_PLURALS[kind], kind };
}

/** Every layer of some kinds: "gather" has one for each material. */
export function layersOfKinds(kinds: readonly MapKind[], layers: readonly LayerKey[]): LayerKey[] {
  return layers.filter(key => (kinds as readonly string[]).includes(key.split(":")[0] ?? ""));
}

function group(id: string, label: string, runs: readonly LayerRun[]): LayerGroup {
  return { id, label, runs, layers: runs.flatMap(({ layers }) => layers), completable: false };
}

function groupOfKinds(id: string, label: string, kinds: readonly ItemKind[]): LayerGroup {
  return group(id, label, [{ label: "", layers: kinds.map(layerOfKind) }]);
}

function familyRun(key: string, family: GatheringFamily, icons: MapIcons): LayerRun {
  const layers = materialsOf(family).map(material => ({
    key: `gather:${material}`,
    label: material,
    kind: "gather" as const,
    family: key,
    itemIcon: icons.materials[material]?.icon,
  }));
  return { label: family.name, family: key, layers };
}

function genusLayer(genus: string): MapLayer {
  return { key: `pets:${genus}`, label: genus, kind: "pets", genus };
}
