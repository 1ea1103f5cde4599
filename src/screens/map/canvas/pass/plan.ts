import type { Spot } from "../../../../../shared/map/box";
import type { MapItem } from "../../../../../shared/map/items";
import { KINDS } from "../../../../../shared/map/kinds";
import { remembered } from "../../../../../shared/remembered";
import type { AreaNamePlacement } from "../layout/area-names";
import type { Band } from "../layout/bands";
import { plateBox } from "../layout/boxes";
import { BoxIndex } from "../layout/cell-index";
import type { LayoutPoint } from "../layout/groups";
import type { MarkerCluster } from "../layout/merge";
import { dotHtml, farClusterHtml, liveClusterHtml, markerHtml, touchClusterHtml } from "../markup";
import type { FoldCluster, MarkerInputs } from "../types";
import { areaNames } from "./area-names";
import { closeBand } from "./close-bands";
import { type ClusterEntry, hasChip, type ItemsById } from "./cluster-entry";
import { farBand } from "./far-band";
import { type LabelLayout, layoutLabels } from "./label-layout";
import { lastResult } from "./last-result";
import { type MarkerView, Scene } from "./scene";

/** Everything that stands on the map at one look. */
export interface MarkerPlan {
  readonly band: Band;
  /** By a key that lasts as long as the marker looks the same from afar. */
  readonly markers: ReadonlyMap<string, PlannedMarker>;
  /** The areas whose names show. */
  readonly areaNames: readonly AreaNamePlacement[];
}

export interface PlannedMarker extends Spot {
  readonly html: string;
  /** Higher ones lie above. */
  readonly z: number;
  /** What it stands for: the marker itself, or all of a cluster. */
  readonly members: readonly MapItem[];
  readonly cluster: FoldCluster | null;
  /** A cluster whose members a click brings into view. */
  readonly far: boolean;
}

const Z_SELECTED = 30_000;
const Z_LIVE = 20_000;
const Z_SPECIAL = 15_000;
const Z_CHIP = 5000;
const Z_OPEN = 10_000;
const Z_FAR = 1000;

/** Plans the markers, and remembers what a move of the map doesn't change. */
export class MarkerPlanner {
  private readonly counts = lastResult<readonly MarkerCluster[]>();
  private readonly crowds = lastResult<readonly LayoutPoint[]>();

  plan(inputs: MarkerInputs, view: MarkerView): MarkerPlan {
    const scene = new Scene(inputs, view);
    const { band } = scene;
    const items = itemsById(inputs.items);
    const drawn =
      band === "far" ? farBand(scene, items, this.counts) : closeBand(scene, items, this.crowds);
    const { singles, dots, clusters, mayLabel } = drawn;
    const layout = layoutLabels(singles, clusters, scene, mayLabel);
    const { holders } = layout;
    const plates = new BoxIndex(layout.plates.map(spot => plateBox(spot, scene.plate)));

    const markers = new Map<string, PlannedMarker>();
    // With the band in their keys, markers are made anew where they change their size.
    const put = (item: MapItem, html: string, z: number) =>
      markers.set(`${band}|${item.id}`, {
        x: item.x,
        y: item.y,
        html,
        z,
        members: [item],
        cluster: null,
        far: false,
      });
    for (const item of singles) {
      const z = singleZ(item, scene, holders.has(item.id));
      put(item, markerHtml(item, inputs, labelState(item, layout, plates)), z);
    }
    for (const item of dots) put(item, dotHtml(item, inputs), KINDS[item.kind].priority);
    for (const cluster of clusters) {
      const planned = plannedCluster(cluster, inputs, holders.has(cluster.first.id));
      markers.set(`${band}|${cluster.key}`, planned);
    }
    return { band, markers, areaNames: inputs.zoneNames ? areaNames(scene, drawn, layout) : [] };
  }
}

const itemsById = remembered(
  (items: readonly MapItem[]): ItemsById => new Map(items.map(item => [item.id, item])),
);

function labelState({ id }: MapItem, { names, nameable }: LabelLayout, plates: BoxIndex) {
  const name = names.get(id);
  if (name) return plates.hits(name.box) ? "over" : "on";
  return nameable.has(id) ? "off" : null;
}

function singleZ(item: MapItem, scene: Scene, holdsChip: boolean): number {
  const priority = KINDS[item.kind].priority;
  const chip = holdsChip ? Z_CHIP : 0;
  if (item.id === scene.inputs.selected) return priority + Z_SELECTED;
  if (scene.isLive(item)) return priority + Z_LIVE + chip;
  return priority + (scene.isSpecial(item) ? Z_SPECIAL : chip);
}

function plannedCluster(
  entry: ClusterEntry,
  inputs: MarkerInputs,
  holdsChip: boolean,
): PlannedMarker {
  const { key, form, first, members, layer, x, y, topN = members.length } = entry;
  const cluster = { key, ids: members.map(({ id }) => id), layer, x, y };
  const planned = { x, y, members, cluster, far: form !== "touch" };
  if (form === "far") {
    return { ...planned, html: farClusterHtml(first, members, topN, inputs), z: Z_FAR };
  }
  const isOpen = key === inputs.openFold;
  const html = hasChip(entry) ? liveClusterHtml : touchClusterHtml;
  const z =
    KINDS[first.kind].priority +
    (form === "live" ? Z_LIVE : 0) +
    (holdsChip ? Z_CHIP : 0) +
    (isOpen ? Z_OPEN : 0);
  return { ...planned, html: html(first, members.length, inputs, isOpen), z };
}
