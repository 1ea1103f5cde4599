import type { Box, Spot } from "../../../../../shared/map/box";
import type { MapItem } from "../../../../../shared/map/items";
import { KINDS } from "../../../../../shared/map/kinds";
import { isLowKind, isNamedKind, showsName } from "../layout/bands";
import {
  chipUnder,
  countBadgeBox,
  doneBox,
  labelBox,
  labelText,
  labelWidth,
} from "../layout/boxes";
import { type LabelRequest, type PlateSpot, placeLabels } from "../layout/labels";
import { pickChipHolders } from "./chip-holders";
import { type ClusterEntry, hasChip } from "./cluster-entry";
import type { Scene } from "./scene";

export interface PlacedName extends Spot {
  readonly item: MapItem;
  readonly name: string;
  readonly box: Box;
}

export interface LabelLayout {
  readonly plates: readonly PlateSpot[];
  /** The ids of the markers that show their timer's words. */
  readonly holders: ReadonlySet<string>;
  /** The room of chips, counts and done marks. */
  readonly badges: readonly Box[];
  /** The ids of the markers that could have a name, placed or not. */
  readonly nameable: ReadonlySet<string>;
  readonly names: ReadonlyMap<string, PlacedName>;
}

/** Which markers get their name below them. */
export function layoutLabels(
  singles: readonly MapItem[],
  clusters: readonly ClusterEntry[],
  scene: Scene,
  mayLabel: (item: MapItem) => boolean = () => true,
): LabelLayout {
  const { plate, inputs, band } = scene;
  const plated = clusters.filter(({ form }) => form !== "far");
  const plates = [
    ...singles.map(item => ({
      ...scene.at(item),
      low: isLowKind(item.kind) && !scene.isSpecial(item),
    })),
    ...plated.map(cluster => ({
      ...scene.at(cluster),
      low: cluster.form !== "live" && isLowKind(cluster.first.kind),
    })),
  ];
  const holders = pickChipHolders(singles, clusters, scene);

  const badges: Box[] = [];
  const chips = new Map<MapItem, string>();
  for (const item of singles) {
    const text = scene.chipText(item);
    // A rift has no name that its words would have to make room for.
    if (text && item.kind === "rift") badges.push(chipUnder(scene.at(item), text, plate));
    else if (text) chips.set(item, text);
    if (scene.isDone(item)) badges.push(doneBox(scene.at(item)));
  }
  for (const cluster of plated) {
    const spot = scene.at(cluster);
    const text = hasChip(cluster) && scene.chipText(cluster.first);
    if (text) badges.push(chipUnder(spot, text, plate));
    badges.push(countBadgeBox(spot, cluster.members.length, plate));
  }

  const requests = new Map<string, LabelRequest & { item: MapItem; name: string }>();
  for (const item of inputs.names ? singles : []) {
    const name = showsName(band, item.kind) && labelText(item);
    if (!name) continue;
    const isNamed = isNamedKind(item.kind);
    requests.set(item.id, {
      ...scene.at(item),
      id: item.id,
      item,
      name,
      width: labelWidth(name),
      priority: KINDS[item.kind].priority + (isNamed ? 2000 : 0) + markedPriority(item, scene),
      overLow: isNamed,
      chip: holders.has(item.id) ? chips.get(item) : null,
    });
  }
  const { panel, edges } = scene.covered();
  const marked = singles.filter(item => scene.isMarked(item)).map(({ id }) => id);
  const placed = placeLabels(
    [...requests.values()].filter(({ item }) => mayLabel(item)),
    plates,
    plate,
    [...badges, panel, ...edges],
    new Set(marked),
  );
  const names = new Map<string, PlacedName>();
  for (const id of placed) {
    const request = requests.get(id);
    if (!request) continue;
    const { item, name, x, y, width } = request;
    names.set(id, { item, name, x, y, box: labelBox(request, width, plate) });
  }
  for (const [item, text] of chips) {
    badges.push(chipUnder(scene.at(item), text, plate, names.get(item.id)?.box));
  }
  return { plates, holders, badges, nameable: new Set(requests.keys()), names };
}

function markedPriority({ id }: MapItem, { inputs }: Scene): number {
  if (id === inputs.selected) return 10_000;
  return inputs.goals.has(id) ? 9000 : 0;
}
