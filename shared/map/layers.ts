import { type GatheringFamily, MAP_ICONS, type MapIcons, materialsOf } from "./icons";
import { type ItemKind, KINDS, LAYER_GROUP_LABELS, type LayerGroupId } from "./kinds";

/** A kind, "pin", or one material or genus: `gather:Aria`, `pets:Feral`. */
export type LayerKey = string;

/** One of the side panel's foldable groups of layers. */
export interface LayerGroup {
  readonly id: LayerGroupId;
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

export const LAYER_GROUPS = layerGroups(MAP_ICONS);

/** Every layer that can be switched on, in the one order in which lists of layers are kept. */
export const LAYERS: readonly LayerKey[] = LAYER_GROUPS.flatMap(({ layers }) =>
  layers.map(({ key }) => key),
);

function layerGroups(icons: MapIcons): LayerGroup[] {
  return Object.entries(LAYER_GROUP_LABELS).map(([group, label]) => {
    const id = group as LayerGroupId;
    const kinds = (Object.keys(KINDS) as ItemKind[]).filter(kind => KINDS[kind].group === id);
    const runs = runsOf(kinds, icons);
    return {
      id,
      label,
      runs,
      layers: runs.flatMap(({ layers }) => layers),
      completable: kinds.some(kind => KINDS[kind].done !== null),
    };
  });
}

/** Every layer of some kinds: "gather" has one for each material. */
export function layersOfKinds(kinds: readonly string[], layers: readonly LayerKey[]): LayerKey[] {
  return layers.filter(key => kinds.includes(key.split(":")[0] ?? ""));
}

/** Whole kinds stand together; materials and genera have layers of their own. */
function runsOf(kinds: readonly ItemKind[], icons: MapIcons): LayerRun[] {
  const whole = kinds.filter(kind => kind !== "gather" && kind !== "pets");
  const families = kinds.includes("gather") ? Object.entries(icons.families) : [];
  const genera = kinds.includes("pets") ? Object.keys(icons.kinds.pets.marks ?? {}) : [];
  return [
    { label: "", layers: [...whole.map(wholeLayer), ...genera.map(genusLayer)] },
    ...families.map(([key, family]) => familyRun(key, family, icons)),
  ].filter(({ layers }) => layers.length > 0);
}

function wholeLayer(kind: ItemKind): MapLayer {
  return { key: kind, label: KINDS[kind].plural, kind };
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
